import { loadCoreData } from './parts/core-data';

declare global {
  interface Window {
    /** Shows the loading picture, and loads the game's scripts. */
    limg(): void;
    /** Path of the loading picture, if the phone app sets one. */
    lbg?: string;
    /** The loading picture and the page's address, both set once the picture has loaded. */
    ldi_img?: HTMLImageElement;
    ldi_url?: string;
    /** Removes the loading picture from the page. */
    _CFR?: () => void;
  }
}

/** Milliseconds to wait for the picture before the game loads anyway. */
const PATIENCE = 5000;
const DEFAULT_PICTURE = 'loading/Loading_atlas_qp1ajk.png';

/** Loads the game's scripts after the loading picture, but waits for the picture at most `PATIENCE` ms. */
window.limg = () => {
  const page = `${location.protocol}//${location.host}${location.pathname}`;
  const folder = page.slice(0, page.lastIndexOf('/') + 1);
  const image = new Image(document.body.clientWidth, document.body.clientHeight);
  const loadGame = () => window.loadLib('load-order.js');
  let isWaiting = true;
  /**
   * Runs only the first callback: a picture that loads after the timeout must neither load the game twice nor replace
   * the game's own data in `MediaMetaMap` with the phone app's.
   */
  const goOn = (next: () => void) => {
    if (isWaiting) next();
    isWaiting = false;
  };
  setTimeout(goOn, PATIENCE, loadGame);
  image.id = 'bg';
  image.src = folder + (window.lbg ?? DEFAULT_PICTURE);
  image.onload = () => {
    window.ldi_url = page;
    window.ldi_img = image;
    goOn(() => loadCoreData(folder, loadGame));
  };
  image.onerror = () => {
    image.remove();
    goOn(loadGame);
  };
  document.body.appendChild(image);
  window._CFR = () => image.remove();
};

window.limg();
