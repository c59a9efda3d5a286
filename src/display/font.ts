import { loader } from '../engine';

const families = new Set<string>();

export const isFontLoaded = (family: string): boolean => families.has(family);

/** Makes a font file available to labels by its family name. Labels made earlier don't change, so load it first. */
export function loadFont(family: string, path: string, done: (font: FontFace | null) => void): void {
  loader.load(
    path,
    (bytes) => {
      if (!bytes) return done(null);
      const face = new FontFace(family, bytes as ArrayBuffer);
      document.fonts.add(face);
      families.add(family);
      // A damaged font leaves the labels in the system's.
      const end = () => done(face);
      face.load().then(end, end);
    },
    undefined,
    'arraybuffer',
  );
}
