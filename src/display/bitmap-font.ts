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

/** A font whose letters are parts of pictures. */
export interface BitmapFont extends GlyphFont {
  /** Letter size at which the pictures are shown as they are. */
  size: number;
}

const PARSERS = [bitmapFontTextParser, bitmapFontXMLStringParser];
const SYSTEM_FONT = 'Arial';

const fonts = new Map<string, BitmapFont>();
/** Who waits for the fonts that are being loaded. */
const waiting = new Map<string, (() => void)[]>();

export const bitmapFont = (name: string): BitmapFont | undefined => fonts.get(name);

/** Makes a font file (".fnt", with its pictures beside it) available to labels by that name. */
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

/** For a label whose font may lie in this folder. `apply` runs when the font has come; without it the label keeps the system's. */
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

/** Each letter's picture is as high as a line, the letter at its place in it. */
function cutFont({ chars, lineHeight, fontSize }: BitmapFontData, pages: Picture[]): BitmapFont {
  const glyphs = new Map<string, Glyph>();
  for (const [character, { x, y, width, height, xOffset, yOffset, xAdvance, page }] of Object.entries(
    chars,
  )) {
    const { source, frame, trim } = pages[page];
    const picture = new Texture({
      source,
      // In an atlas the page may have lost its empty borders.
      frame: new Rectangle(frame.x + x - (trim?.x ?? 0), frame.y + y - (trim?.y ?? 0), width, height),
      orig: new Rectangle(0, 0, xAdvance, lineHeight),
      trim: new Rectangle(xOffset, yOffset, width, height),
    });
    glyphs.set(character, { picture, advance: xAdvance });
  }
  return { size: Math.abs(fontSize), height: lineHeight, glyphs };
}
