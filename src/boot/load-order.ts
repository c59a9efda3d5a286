import { scriptFile, scripts } from '../../tools/scripts';

declare global {
  interface Window {
    /** Orientation of the game, read by the advert code. */
    screenOrientation?: string;
    /** True once all scripts have been requested. */
    _M_?: boolean;
  }
}

/** Written by the content build: describes the game's parts and how it starts. */
const BOOT_DATA = 'data/boot-data.js';

window.screenOrientation = 'sensor_portrait';
// Browsers with `WeakRef`, the newest feature that older-web-views.js replaces, don't need that file.
if (!Reflect.has(window, 'WeakRef')) window.loadLib('older-web-views.js');
for (const script of scripts) window.loadLib(scriptFile(script));
window.loadLib(BOOT_DATA);
window.loadLib('run-game.js');
window._M_ = true;
