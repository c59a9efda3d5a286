import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';

const content = 'src/content';
/**
 * The registry isn't counted as a source, although every content group imports it: it depends on all levels, so one
 * changed level would rebuild everything.
 */
const registry = join(content, 'registry');
const IMPORT = /^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm;

/** Source files in these folders of src, and all content sources that they import. */
export function sourcesOf(folders: readonly string[]): string[] {
  const files = new Set<string>();
  for (const folder of folders) for (const file of filesBelow(join('src', folder))) follow(file, files);
  return [...files].sort();
}

/** Hash of the contents of `files`, and of `others`. `begun` is the start time of this process. */
export function stateOf(files: readonly string[], others: string, begun = performance.timeOrigin): string {
  const hash = createHash('sha1').update(others);
  for (const file of files) {
    hash.update(file).update(readFileSync(file));
    // This process may have imported the file before it changed, and build content from the old version. The start time
    // makes the hash differ from that of later processes, so they build the content again.
    if (statSync(file).ctimeMs > begun) hash.update(String(begun));
  }
  return hash.digest('hex');
}

function follow(file: string, files: Set<string>): void {
  if (files.has(file) || file.startsWith(registry)) return;
  files.add(file);
  if (!file.startsWith(content)) return;
  for (const [, path] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
    const target = join(dirname(file), path);
    const found = [`${target}.ts`, join(target, 'index.ts')].find((one) => existsSync(one));
    if (found?.startsWith(content)) follow(found, files);
  }
}

function filesBelow(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path)
    .flatMap((name) => filesBelow(join(path, name)))
    .filter((file) => !file.includes('.test.'));
}
