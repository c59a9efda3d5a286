import { loader } from '../../engine';
import type { Next } from '../frame/step-runner';

/** One file with what the first level needs. Without it, or when it is damaged, each part is fetched by itself. */
export function loadStartPack(url: string | undefined, next: Next): void {
  if (!url) {
    next();
    return;
  }
  loader.load(url, () => next(), undefined, 'pack');
  // From here on the request above is the only one: when it falls silent, the next try begins anew.
  document.querySelector(`link[href="${url}"]`)?.remove();
}
