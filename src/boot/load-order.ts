import { scriptFile, scripts } from '../../tools/scripts';

declare global {
  interface Window {
    /** Read by the advert layer. */
    screenOrientation?: string;
    /** All scripts are on their way. */
    _M_?: boolean;
  }
}

/** Made by the content build: what the game is made of and how it starts, and a pack for the first level. */
const BOOT_DATA = 'data/boot-data.js';
const START_PACK = 'start.pack';

window.screenOrientation = 'sensor_portrait';
for (const script of scripts) window.loadLib(scriptFile(script));
window.loadLib(BOOT_DATA);
window.loadLib('run-game.js');

// On its way while the scripts run: the game finds it in the browser's memory.
const pack = document.createElement('link');
Object.assign(pack, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous', href: START_PACK });
document.head.append(pack);
window._M_ = true;
