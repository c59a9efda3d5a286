import { loadCoreData } from './parts/core-data';

declare global {
  interface Window {
    /** Path of the loading picture, when the app sets one. */
    lbg?: string;
    /** The loading picture once it has loaded, and the page's address. */
    ldi_img?: HTMLImageElement;
    ldi_url?: string;
    /** Takes the picture off the page. */
    _CFR?: () => void;
  }
}

/** Milliseconds after which the game loads beside a picture that has not come yet. */
const PATIENCE = 5000;
const DEFAULT_PICTURE = 'loading/Loading_atlas_qp1ajk.png';

/** The picture comes first; the game's scripts load behind it. */
function showLoadingImage(): void {
  const page = `${location.protocol}//${location.host}${location.pathname}`;
  const folder = page.slice(0, page.lastIndexOf('/') + 1);
  const image = new Image(document.body.clientWidth, document.body.clientHeight);
  const loadGame = () => window.loadLib('load-order.js');
  let isLate = false;
  const watch = window.setTimeout(() => {
    isLate = true;
    loadGame();
  }, PATIENCE);
  image.id = 'bg';
  image.src = folder + (window.lbg ?? DEFAULT_PICTURE);
  image.onload = () => {
    window.ldi_url = page;
    window.ldi_img = image;
    clearTimeout(watch);
    // The core data would take the place of the game's own by now.
    if (!isLate) loadCoreData(folder, loadGame);
  };
  image.onerror = () => {
    image.remove();
    clearTimeout(watch);
    if (!isLate) loadGame();
  };
  document.body.append(image);
  window._CFR = () => image.remove();
}

showLoadingImage();
