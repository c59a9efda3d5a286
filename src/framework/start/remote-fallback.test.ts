import { expect, test } from 'vitest';
import { loader } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';
import { installRemoteFallback } from './remote-fallback';

test('a file that the package lacks is loaded from the remote server each time', () => {
  const asked: string[] = [];
  loader.request = (url, _form, done) => {
    asked.push(url);
    done(url.startsWith('https://files') && url.endsWith('a.json') ? 'there' : null);
  };
  ResourceRegistry.i1({ m2: {}, rl: [], base_url: 'https://files' });
  installRemoteFallback();
  const heard: unknown[] = [];
  for (const url of ['res/a.json', 'res/a.json', 'http://game/res/b.json', 'https://files/c.json']) {
    loader.request(url, 'json', (content) => heard.push(content));
  }
  expect(heard).toEqual(['there', 'there', null, null]);
  expect(asked).toEqual([
    'res/a.json',
    'https://files/res/a.json',
    'res/a.json',
    'https://files/res/a.json',
    'http://game/res/b.json',
    'https://files/res/b.json',
    'https://files/c.json',
  ]);
});
