import { expect, test } from 'vitest';
import { loader } from '../../engine';
import { RefCountedAsset } from './counted-asset';

test('a shared resource goes with its last user', () => {
  loader.put('a.png', 'a');
  const asset = new RefCountedAsset('a.png');
  asset.add();
  asset.rel();
  expect(loader.get('a.png')).toBe('a');
  asset.rel();
  expect(loader.get('a.png')).toBeUndefined();
});
