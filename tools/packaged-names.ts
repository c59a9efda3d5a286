import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { extname, join, sep } from 'node:path';
import { compress } from 'lz4js';
import { BOOT_SCRIPT, bootScript, readBootScript } from '../src/content/boot-data/boot-script';
import { CONTENT_GROUPS, CONTENT_ROOT, groupFolder } from '../src/content/registry';
import { Channel } from '../src/framework/settings/channel';

/**
 * Renames the content files of a finished page to short names that change with their content, so that caches never
 * serve old versions. The page loads the table of these names at its start. With `inFolders` the files stay in their
 * groups' folders, as the app whose platform object is called "my" expects.
 */
export function packageNames(page: string, inFolders = false): void {
  const names: Record<string, string> = {};
  for (const { index, name } of CONTENT_GROUPS) {
    const folder = join(page, groupFolder(name));
    if (!existsSync(folder)) continue;
    for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
      if (!entry.isFile()) continue;
      const file = join(entry.parentPath, entry.name);
      const path = file.slice(folder.length).split(sep).join('/');
      const hash = createHash('sha1').update(path).update(readFileSync(file)).digest('hex').slice(0, 12);
      const packaged = hash + extname(entry.name);
      renameSync(file, join(inFolders ? folder : join(page, CONTENT_ROOT), packaged));
      names[`${index}/${path}`] = inFolders ? packaged : CONTENT_ROOT + packaged;
    }
  }
  writeFileSync(join(page, 'names.map'), compress(new TextEncoder().encode(JSON.stringify(names))));
  const bootFile = join(page, BOOT_SCRIPT);
  const store = readBootScript(readFileSync(bootFile, 'utf8'));
  store.boot.pub = { ...store.boot.pub, mf: true };
  // Sets a release channel: without one, the page doesn't look for the platform object of an app around it.
  if (inFolders) store.boot.m2.h = Channel.ALIPAY;
  writeFileSync(bootFile, bootScript(store));
}
