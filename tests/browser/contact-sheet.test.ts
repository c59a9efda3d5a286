import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { expect, test } from 'vitest';

/** A query for each tab that shows only a part of it. */
const ENTRIES = [
  'tab=soldiers&id=1001',
  'tab=effects&id=6001',
  'tab=materials&name=DoorMat',
  'tab=variants&name=ToonLite1O',
  'tab=sprites',
  'tab=scenes&id=30000',
  'tab=track&view=pieces',
  'tab=screens&name=Setting',
  'tab=scrolling',
  'tab=sounds',
];

test('every tab of the contact sheet shows something', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'sheet-'));
  const pictures = ENTRIES.map((_, i) => join(folder, `${i}.png`));
  const pairs = ENTRIES.flatMap((entry, i) => [entry, pictures[i]]);
  try {
    // Fails if an error occurs in the page.
    execFileSync('npx', ['tsx', 'tools/contact-sheet.ts', '--as-is', ...pairs], { stdio: 'pipe' });
    for (const picture of pictures) {
      const { channels } = await sharp(picture).stats();
      expect(Math.max(...channels.map(({ stdev }) => stdev))).toBeGreaterThan(5);
    }
  } finally {
    rmSync(folder, { recursive: true });
  }
});
