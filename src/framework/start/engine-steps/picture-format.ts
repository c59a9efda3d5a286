import { loader, readCompressedPicture } from '../../../engine';
import { ResourceRegistry } from '../../resources/resource-registry';

const PICTURE = /\.(png|jpg)$/;
/** The mode that leaves devices alone which can't show compressed pictures. */
const COMPRESSED_ONLY = 100;
const PACKAGE = '/bin/';

/** Which files pictures come from; without a mode from those that content names. */
export function installPictureFormat(
  mode: number | string | undefined,
  context: WebGL2RenderingContext | null,
): void {
  if (!Number(mode)) return;
  if (context?.getExtension('WEBGL_compressed_texture_astc')) loadCompressed();
  else if (Number(mode) !== COMPRESSED_ONLY) loadFromOutside();
}

/** What an atlas file tells about its pages; one without frames has none here. */
interface Atlas {
  frames?: object;
  /** Pages beside the file, with commas. */
  meta?: { image?: string };
}

/** The pages of an atlas come with it, one after the other. */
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

/** A compressed picture lies beside the plain one, which serves where there is none. */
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
