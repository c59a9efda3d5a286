import { expect, test } from 'vitest';
import { loader } from '../../engine';
import { RefCountedAsset } from './counted-asset';

test('a shared resource is freed when its last user releases it', () => {
  loader.put('a.png', 'a');
  const asset = new RefCountedAsset('a.png');
  asset.add();
  asset.rel();
  expect(loader.get('a.png')).toBe('a');
  asset.rel();
  expect(loader.get('a.png')).toBeUndefined();
});
