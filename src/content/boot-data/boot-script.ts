import { runInNewContext } from 'node:vm';
import type { BootSection } from '../../framework';

/** What the page keeps; the other sections stay as they are. */
interface BootStore {
  boot: BootSection;
}

/** The page's script that fills it. */
export const BOOT_SCRIPT = 'data/boot-data.js';

/** In brackets browsers read it once, not a second time at the call. */
export const bootScript = (store: BootStore): string =>
  `window.___ = (() => { MediaMetaMap = ${JSON.stringify(store)}; });\n___();\n`;

/** Runs such a script as the page does. */
export function readBootScript(script: string): BootStore {
  const page = { MediaMetaMap: {} as BootStore };
  runInNewContext(script, Object.assign(page, { window: page }));
  return page.MediaMetaMap;
}
