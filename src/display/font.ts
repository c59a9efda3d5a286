import { loader } from '../engine';

const families = new Set<string>();

export const isFontLoaded = (family: string): boolean => families.has(family);

/** Loads a font file for labels, under its family name. Existing labels don't change. */
export function loadFont(family: string, path: string, done: (font: FontFace | null) => void): void {
  loader.load(
    path,
    (bytes) => {
      if (!bytes) return done(null);
      const face = new FontFace(family, bytes as ArrayBuffer);
      document.fonts.add(face);
      families.add(family);
      // If the font file is damaged, labels use the system font.
      const end = () => done(face);
      face.load().then(end, end);
    },
    undefined,
    'arraybuffer',
  );
}
