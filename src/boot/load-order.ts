import { scriptFile, scripts } from '../../tools/scripts';

declare global {
  interface Window {
    /** Read by the advert layer. */
    screenOrientation?: string;
    /** All scripts are on their way. */
    _M_?: boolean;
  }
}

/** Made by the content build: what the game is made of and how it starts. */
const BOOT_DATA = 'data/boot-data.js';

window.screenOrientation = 'sensor_portrait';
// The newest of what it stands in for.
if (!Reflect.has(window, 'WeakRef')) window.loadLib('older-web-views.js');
for (const script of scripts) window.loadLib(scriptFile(script));
window.loadLib(BOOT_DATA);
window.loadLib('run-game.js');
window._M_ = true;
