import { loader } from '../engine';
import { isFontLoaded } from './font';
import { loadPictures } from './load-picture';
import type { Glyph, GlyphFont } from './painted-letters';
import type { Picture } from './picture';
import {
  type BitmapFontData,
  bitmapFontTextParser,
  bitmapFontXMLStringParser,
  Rectangle,
  Texture,
} from './pixi';

/** Font whose letters are parts of pictures. */
export interface BitmapFont extends GlyphFont {
  /** Font size at which the letters are shown unscaled. */
  size: number;
}

const PARSERS = [bitmapFontTextParser, bitmapFontXMLStringParser];
const SYSTEM_FONT = 'Arial';

const fonts = new Map<string, BitmapFont>();
/** Callbacks of the labels that wait for a font, by font name. */
const waiting = new Map<string, (() => void)[]>();

export const bitmapFont = (name: string): BitmapFont | undefined => fonts.get(name);

/** Loads a font file (".fnt", with its pictures beside it) and makes it available to labels by name. */
export function loadBitmapFont(name: string, path: string, done: (font: BitmapFont | null) => void): void {
  const fail = () => done(null);
  const take = (text: unknown) => {
    const data =
      typeof text === 'string' ? PARSERS.find((parser) => parser.test(text))?.parse(text as never) : null;
    if (!data) return fail();
    const folder = path.slice(0, path.lastIndexOf('/') + 1);
    loadPictures(
      data.pages.map(({ file }) => folder + file),
      (pages) => {
        if (!pages[0] || pages.includes(null)) return fail();
        const font = cutFont(data, pages as Picture[]);
        fonts.set(name, font);
        done(font);
      },
    );
  };
  loader.load(path, take, undefined, 'text');
}

/**
 * Loads a label's bitmap font from a folder, then calls `apply`. Does nothing if the font is loaded already. If there
 * is no such font, the label keeps the system font.
 */
export function askForFont(name: string, folder: string, apply: () => void): void {
  if (name === SYSTEM_FONT || isFontLoaded(name) || fonts.has(name)) return;
  const known = waiting.get(name);
  if (known) {
    known.push(apply);
    return;
  }
  waiting.set(name, [apply]);
  loadBitmapFont(name, `${folder}${name}.fnt`, (font) => {
    const labels = waiting.get(name) ?? [];
    waiting.delete(name);
    if (font) for (const label of labels) label();
  });
}

/** Cuts the letters out of the font's pictures. Each texture is as high as a line, with the letter at its place. */
function cutFont({ chars, lineHeight, fontSize }: BitmapFontData, pages: Picture[]): BitmapFont {
  const glyphs = new Map<string, Glyph>();
  for (const [character, { x, y, width, height, xOffset, yOffset, xAdvance, page }] of Object.entries(
    chars,
  )) {
    const { source, frame, trim } = pages[page];
    const picture = new Texture({
      source,
      // An atlas may have cut off the picture's empty borders, but positions in the font file still include them.
      frame: new Rectangle(frame.x + x - (trim?.x ?? 0), frame.y + y - (trim?.y ?? 0), width, height),
      orig: new Rectangle(0, 0, xAdvance, lineHeight),
      trim: new Rectangle(xOffset, yOffset, width, height),
    });
    glyphs.set(character, { picture, advance: xAdvance });
  }
  return { size: Math.abs(fontSize), height: lineHeight, glyphs };
}
