import type { RawForm } from './load-types';

/** Fetches an address; `done` gets null when it cannot be had. */
export type Request = (url: string, form: RawForm, done: (content: unknown | null) => void) => void;

/** The page's own way to fetch. Local files answer with status 0 and are good all the same. */
export const requestFromPage: Request = (url, form, done) => {
  if (form === 'image') requestImage(url, done);
  else requestFile(url, form, done);
};

function requestFile(
  url: string,
  form: Exclude<RawForm, 'image'>,
  done: (content: unknown | null) => void,
): void {
  const request = new XMLHttpRequest();
  request.open('GET', url);
  request.responseType = form === 'arraybuffer' ? 'arraybuffer' : 'text';
  request.onload = () => {
    const good = request.status === 0 || (request.status >= 200 && request.status < 300);
    done(good ? readContent(request.response, form) : null);
  };
  request.onerror = () => done(null);
  request.send();
}

function readContent(response: unknown, form: RawForm): unknown | null {
  if (form !== 'json') return response;
  try {
    return JSON.parse(response as string);
  } catch {
    return null;
  }
}

function requestImage(url: string, done: (content: unknown | null) => void): void {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.onload = () => done(image);
  image.onerror = () => done(null);
  image.src = url;
}

/** Decodes a picture that is in memory. */
export function pictureFromBytes(bytes: BlobPart, done: (content: unknown | null) => void): void {
  const url = URL.createObjectURL(new Blob([bytes]));
  requestImage(url, (image) => {
    URL.revokeObjectURL(url);
    done(image);
  });
}

/**
 * The picture with its colours at hand, for large ones: an image element is decoded and converted anew at each upload,
 * and a frame has to wait for it. A browser that knows no bitmaps keeps the element.
 */
export async function bitmapOf(image: HTMLImageElement): Promise<HTMLImageElement | ImageBitmap> {
  return 'createImageBitmap' in globalThis ? createImageBitmap(image).catch(() => image) : image;
}
