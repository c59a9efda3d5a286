import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { servePage } from './page-server';

const folder = mkdtempSync(join(tmpdir(), 'served-'));
let served: Awaited<ReturnType<typeof servePage>>;
beforeAll(async () => {
  writeFileSync(join(folder, 'index.html'), 'The game');
  served = await servePage(folder);
});
afterAll(() => {
  served.server.close();
  rmSync(folder, { recursive: true });
});

test.each([
  ['', 200],
  ['index.html?shell=1', 200],
  ['missing.js', 404],
  ['%', 404],
  ['/', 200],
  ['..%2f..%2fetc%2fhostname', 404],
])('the address "/%s" is answered with %i', async (path, status) => {
  expect((await fetch(served.address + path)).status).toBe(status);
});
