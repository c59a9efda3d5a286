import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { extname, join, sep } from 'node:path';
import { compress } from 'lz4js';
import { BOOT_SCRIPT, bootScript, readBootScript } from '../src/content/boot-data/boot-script';
import { CONTENT_GROUPS, CONTENT_ROOT, groupFolder } from '../src/content/registry';
import { Channel } from '../src/framework/settings/channel';

/**
 * Gives the content files of a finished page short names that change with what is in them, so that no cache ever
 * serves an old one. The page reads the map from its own names to these at start. `inFolders` leaves the files in the
 * folders of their groups: the app whose platform object is called "my" looks for them there.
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
  // The page looks for the app around it on a channel only.
  if (inFolders) store.boot.m2.h = Channel.ALIPAY;
  writeFileSync(bootFile, bootScript(store));
}
