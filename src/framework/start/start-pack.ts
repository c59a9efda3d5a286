import { loader } from '../../engine';
import type { Next } from '../frame/step-runner';

/** Loads the pack, a single file with all files for the first level. Without it, these are loaded one by one later. */
export function loadStartPack(url: string | undefined, next: Next): void {
  if (!url) {
    next();
    return;
  }
  loader.load(url, () => next(), undefined, 'pack');
  // Removes the page's own `link` element that preloads the pack. If the request above stalls, the loader's next
  // attempt then starts a new download.
  document.querySelector(`link[href="${url}"]`)?.remove();
}
