import { loader, readCompressedPicture } from '../../../engine';
import { ResourceRegistry } from '../../resources/resource-registry';

const PICTURE = /\.(png|jpg)$/;
/** With this value of `ktx`, devices that can't show compressed pictures load the usual ones from the package. */
const COMPRESSED_ONLY = 100;
const PACKAGE = '/bin/';

/**
 * Makes the loader use compressed pictures, or pictures from the remote server if the device can't show compressed
 * ones. `mode` is the boot setting `ktx`; if it isn't set, nothing changes.
 */
export function installPictureFormat(
  mode: number | string | undefined,
  context: WebGL2RenderingContext | null,
): void {
  if (!Number(mode)) return;
  if (context?.getExtension('WEBGL_compressed_texture_astc')) loadCompressed();
  else if (Number(mode) !== COMPRESSED_ONLY) loadFromOutside();
}

/** An atlas file's fields that name its sheets, the images with its pictures. Without `frames`, there are no sheets. */
interface Atlas {
  frames?: object;
  /** File names of the sheets, separated by commas. If missing, there is one sheet, named like the atlas. */
  meta?: { image?: string };
}

/** Loads the sheets of an atlas one after another. The atlas counts as loaded when all sheets have arrived. */
function loadPages(
  atlas: Atlas,
  url: string,
  done: (made: unknown) => void,
  report: (part: number) => void,
): void {
  const named = atlas.meta?.image ?? url.slice(url.lastIndexOf('/') + 1).replace(/\.\w+$/, '.png');
  const pages = atlas.frames ? named.split(',') : [];
  if (pages.length > 0) report(0.3 + 0.6 / pages.length);
  const next = () => {
    const page = pages.shift();
    if (page) loader.load(loader.formatter.beside(url, page), next, undefined, 'image');
    else done(atlas);
  };
  next();
}

/** Makes the loader request the compressed file next to each picture, and the picture itself only if there is none. */
function loadCompressed(): void {
  loader.handle('atlas', loadPages);
  const { request } = loader;
  loader.request = (url, form, done) => {
    if (form !== 'image' || !PICTURE.test(url)) return request(url, form, done);
    request(url.replace(PICTURE, '.ktx'), 'arraybuffer', (bytes) => {
      const picture = bytes && readCompressedPicture(bytes as ArrayBuffer);
      if (picture) done(picture);
      else request(url, form, done);
    });
  };
}

function loadFromOutside(): void {
  const { formatURL } = loader;
  loader.formatURL = (path) => formatURL(outsideAddress(path));
}

function outsideAddress(path: string): string {
  const { base_url, h } = ResourceRegistry;
  if (!base_url || !PICTURE.test(path) || path.startsWith('http')) return path;
  const inPackage = path.startsWith('file:') && path.includes(PACKAGE);
  const file = inPackage ? path.slice(path.indexOf(PACKAGE) + PACKAGE.length) : path;
  return `${base_url}/${h}/nocache/${file}`;
}
