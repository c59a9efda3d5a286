import { readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname } from 'node:path';
import { expect, test } from 'vitest';
import { sourcesOf, stateOf } from './content-sources';

const groups = readdirSync('src/content', { recursive: true, encoding: 'utf8' })
  .filter((file) => /^[^/]+\/index\.ts$/.test(file))
  .filter((file) => readFileSync(`src/content/${file}`, 'utf8').match(/^export .*\bgroup\b/m))
  .map((file) => dirname(file))
  .sort();

test.each([
  ['a caption', 'screens/captions.ts', ['loading-image', 'screens', 'screens-later']],
  ['a room of the War mode', 'war/levels.ts', ['boot-data', 'war']],
])('a change of %s rebuilds only the groups that use it', (_, file, concerned) => {
  const reached = groups.filter((name) => sourcesOf([`content/${name}`]).includes(`src/content/${file}`));
  expect(reached).toEqual(concerned);
});

test('a source that changes during a build is built again by the next process', () => {
  const changed = statSync('package.json').ctimeMs;
  const [during, later, muchLater] = [-1, 1, 2].map((begun) =>
    stateOf(['package.json'], '', changed + begun),
  );
  expect(later).not.toBe(during);
  expect(muchLater).toBe(later);
});
