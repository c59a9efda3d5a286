import { renameSync, writeFileSync } from 'node:fs';

/** Replaces a file in one step: other processes read either the old or the new content, never a part of it. */
export function writeWhole(path: string, content: string | Uint8Array): void {
  const aside = `build/written-by-${process.pid}`;
  writeFileSync(aside, content);
  renameSync(aside, path);
}
