import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test } from 'vitest';
import { bootSection } from '../src/content/boot-data/boot-section';
import { clock, host, loader } from '../src/engine';
import { ResourceRegistry } from '../src/framework/resources/resource-registry';
import { loadNameMap } from '../src/framework/start/name-map';
import { packageNames } from './packaged-names';

const page = mkdtempSync(join(tmpdir(), 'page-'));
afterEach(() => {
  host.name = '';
  loader.forget('names.map');
  rmSync(page, { recursive: true });
});

test.each([
  ['', /^res\/[^/]+\.lh$/],
  ['my', /^res\/start\/[^/]+\.lh$/],
])('the game finds the files that were packaged for the platform "%s"', (platform, place) => {
  for (const folder of ['res/start/soldiers', 'data']) mkdirSync(join(page, folder), { recursive: true });
  writeFileSync(join(page, 'res/start/soldiers/a.lh'), 'A');
  writeFileSync(join(page, 'data/boot-data.js'), '{"mf":false}');
  packageNames(page, platform === 'my');

  host.name = platform;
  ResourceRegistry.init(bootSection(''));
  loader.preloaded.set('names.map', new Uint8Array(readFileSync(join(page, 'names.map'))).buffer);
  loadNameMap(() => {}, true);
  clock.runTimers();
  const file = loader.locate('res/start/soldiers/a.lh');
  expect(file).toMatch(place);
  expect([existsSync(join(page, file)), ResourceRegistry.dm?.[file]]).toEqual([
    true,
    'res/start/soldiers/a.lh',
  ]);
});
