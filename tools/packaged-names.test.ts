import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { BOOT_SCRIPT, bootScript, readBootScript } from '../src/content/boot-data/boot-script';
import { bootSection } from '../src/content/boot-data/boot-section';
import { clock, findHost, host, loader } from '../src/engine';
import { ResourceRegistry } from '../src/framework/resources/resource-registry';
import { readBootConfig } from '../src/framework/start/boot-config';
import { loadNameMap } from '../src/framework/start/name-map';
import { packageNames } from './packaged-names';

const page = mkdtempSync(join(tmpdir(), 'page-'));
afterEach(() => {
  vi.unstubAllGlobals();
  Object.assign(host, findHost('', {}));
  loader.forget('names.map');
  rmSync(page, { recursive: true });
});

test.each([
  ['', /^res\/[^/]+\.lh$/],
  ['my', /^res\/start\/[^/]+\.lh$/],
])('the game finds the files that were packaged for the platform "%s"', (platform, place) => {
  for (const folder of ['res/start/soldiers', 'data']) mkdirSync(join(page, folder), { recursive: true });
  writeFileSync(join(page, 'res/start/soldiers/a.lh'), 'A');
  const bootFile = join(page, BOOT_SCRIPT);
  writeFileSync(bootFile, bootScript({ boot: bootSection('') }));
  packageNames(page, platform === 'my');

  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('my', {});
  readBootConfig(readBootScript(readFileSync(bootFile, 'utf8')).boot);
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
