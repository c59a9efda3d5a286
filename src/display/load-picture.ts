import { loader } from '../engine';
import { loadFromAtlas } from './atlas';
import { type Picture, type PictureContent, pictureOf } from './picture';

/**
 * From the picture's atlas, or from a file of its own. Gives null when neither can be had; runs inside the call when
 * it is there already.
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

/** Answers once the last has come, in the order of the paths. */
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
