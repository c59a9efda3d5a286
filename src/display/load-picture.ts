import { loader } from '../engine';
import { loadFromAtlas } from './atlas';
import { type Picture, type PictureContent, pictureOf } from './picture';

/**
 * Loads a picture from its atlas, or else from a file of its own; null if both fail. `done` may run within the call.
 */
export function loadPicture(path: string, done: (picture: Picture | null) => void): void {
  loadFromAtlas(path, (found) => {
    if (found) done(found);
    else {
      loader.load(
        path,
        (content) => done(content ? pictureOf(content as PictureContent) : null),
        undefined,
        'image',
      );
    }
  });
}

/** Loads several pictures, and passes them all at once in the order of their paths. */
export function loadPictures(
  paths: readonly string[],
  done: (pictures: readonly (Picture | null)[]) => void,
): void {
  const pictures: (Picture | null)[] = [];
  let missing = paths.length;
  if (missing === 0) done(pictures);
  paths.forEach((path, i) => {
    loadPicture(path, (picture) => {
      pictures[i] = picture;
      if (--missing === 0) done(pictures);
    });
  });
}
