import { renameSync, writeFileSync } from 'node:fs';

/** Another build that reads the file meanwhile finds the old one or the new one, never a part. */
export function writeWhole(path: string, content: string | Uint8Array): void {
  const aside = `build/written-by-${process.pid}`;
  writeFileSync(aside, content);
  renameSync(aside, path);
}
