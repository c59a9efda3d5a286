import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';

const content = 'src/content';
/** Everybody asks the registry for paths. It knows all levels: a changed one must not concern everybody. */
const registry = join(content, 'registry');
const IMPORT = /^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm;

/** The files below these folders of src, and what they import of the content's own sources. */
export function sourcesOf(folders: readonly string[]): string[] {
  const files = new Set<string>();
  for (const folder of folders) for (const file of filesBelow(join('src', folder))) follow(file, files);
  return [...files].sort();
}

/** Changes with these files and with `others`. `begun`: when this process did, which may know files as they were then. */
export function stateOf(files: readonly string[], others: string, begun = performance.timeOrigin): string {
  const hash = createHash('sha1').update(others);
  for (const file of files) {
    hash.update(file).update(readFileSync(file));
    // What is made now may still be of the old state: no later process shall take it for the new one.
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
