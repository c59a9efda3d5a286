import { loader } from '../../engine';
import type { Next } from '../frame/step-runner';

/** One file with what the first level needs. Without it, or when it is damaged, each part is fetched by itself. */
export function loadStartPack(url: string | undefined, next: Next): void {
  if (url) loader.load(url, () => next(), undefined, 'pack');
  else next();
}
