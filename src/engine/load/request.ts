import type { RawForm } from './load-types';
import { elementFromBytes } from './pictures';

/** Milliseconds without a byte after which a request counts as failed: a line can go dead without a word. */
const PATIENCE = 10_000;

/** Fetches an address; `done` gets null when it cannot be had. */
export type Request = (url: string, form: RawForm, done: (content: unknown | null) => void) => void;

/** The page's own way to fetch. Local files answer with status 0 and are good all the same. */
export const requestFromPage: Request = (url, form, done) => {
  if (form !== 'image') {
    requestFile(url, form, done);
    return;
  }
  // As bytes, since an image element doesn't tell whether anything comes.
  requestFile(url, 'arraybuffer', (bytes) => {
    if (bytes) elementFromBytes(bytes as ArrayBuffer, done);
    else done(null);
  });
};

function requestFile(
  url: string,
  form: Exclude<RawForm, 'image'>,
  done: (content: unknown | null) => void,
): void {
  const request = new XMLHttpRequest();
  try {
    request.open('GET', url);
  } catch {
    // Not an address at all: adverts bring their own.
    done(null);
    return;
  }
  request.responseType = form === 'arraybuffer' ? 'arraybuffer' : 'text';
  request.onload = () => {
    const good = request.status === 0 || (request.status >= 200 && request.status < 300);
    done(good ? readContent(request.response, form) : null);
  };
  request.onerror = () => done(null);
  request.onabort = () => done(null);
  let watch: ReturnType<typeof setTimeout> | undefined;
  const heard = () => {
    clearTimeout(watch);
    watch = setTimeout(() => request.abort(), PATIENCE);
  };
  request.onprogress = heard;
  request.onloadend = () => clearTimeout(watch);
  heard();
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
