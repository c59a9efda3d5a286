import { runInNewContext } from 'node:vm';
import type { BootSection } from '../../framework';

/** The boot data as the page stores them. Only `boot` is typed: tools change nothing else. */
interface BootStore {
  boot: BootSection;
}

/** Path of the script that sets the boot data in the page. */
export const BOOT_SCRIPT = 'data/boot-data.js';

/** Builds the script that sets the boot data. The parentheses around the function save browsers a second parse. */
export const bootScript = (store: BootStore): string =>
  `window.___ = (() => { MediaMetaMap = ${JSON.stringify(store)}; });\n___();\n`;

/** Runs a boot script as the page does and returns the data that it sets. */
export function readBootScript(script: string): BootStore {
  const page = { MediaMetaMap: {} as BootStore };
  runInNewContext(script, Object.assign(page, { window: page }));
  return page.MediaMetaMap;
}
