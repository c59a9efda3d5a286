import type { RawForm } from './load-types';
import { elementFromBytes } from './pictures';

/** Milliseconds without any data after which a request counts as failed: a connection can die without an error. */
const PATIENCE = 10_000;

/** Fetches a file; `done` gets null if that fails. */
export type Request = (url: string, form: RawForm, done: (content: unknown | null) => void) => void;

/** Fetches a file with `XMLHttpRequest`. A status of 0 counts as success, since local files report it. */
export const requestFromPage: Request = (url, form, done) => {
  if (form !== 'image') {
    requestFile(url, form, done);
    return;
  }
  // Pictures are fetched as bytes, since an image element doesn't show whether any data arrives.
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
    // The address is invalid. Some addresses come from a server, such as those of adverts.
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
