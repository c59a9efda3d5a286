import { loadCoreData } from './parts/core-data';

declare global {
  interface Window {
    /** Shows the loading picture and loads the game. */
    limg(): void;
    /** Path of the loading picture, when the app sets one. */
    lbg?: string;
    /** The loading picture once it has loaded, and the page's address. */
    ldi_img?: HTMLImageElement;
    ldi_url?: string;
    /** Takes the picture off the page. */
    _CFR?: () => void;
  }
}

/** Milliseconds after which a picture counts as late. */
const PATIENCE = 5000;
const DEFAULT_PICTURE = 'loading/Loading_atlas_qp1ajk.png';

/** The picture comes first; the game's scripts load behind it, or beside one that is late. */
window.limg = () => {
  const page = `${location.protocol}//${location.host}${location.pathname}`;
  const folder = page.slice(0, page.lastIndexOf('/') + 1);
  const image = new Image(document.body.clientWidth, document.body.clientHeight);
  const loadGame = () => window.loadLib('load-order.js');
  let isWaiting = true;
  /** Happens once: what came with a late picture would take the place of the game's own data. */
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
  document.body.append(image);
  window._CFR = () => image.remove();
};

window.limg();
