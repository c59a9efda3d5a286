import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import opentype, { type Font, type Glyph } from 'opentype.js';
import { unpackWoff } from './woff';

const require = createRequire(import.meta.url);

/** Font families in order of preference: Latin, then Chinese. Both have the Open Font License. */
const families = ['lilita-one', 'zcool-kuaile'];

interface Piece {
  family: string;
  file: string;
  ranges: [number, number][];
}

const pieces = families.flatMap(piecesOf);
const fonts = new Map<string, Font>();

/** A glyph and its font, whose `unitsPerEm` is needed to scale the glyph. */
interface Letter {
  font: Font;
  glyph: Glyph;
}

export function glyphOf(char: string): Letter {
  const letter = findGlyph(char);
  if (!letter) throw new Error(`No font has the character '${char}'`);
  return letter;
}

export function findGlyph(char: string): Letter | null {
  const code = char.codePointAt(0) ?? 0;
  for (const piece of pieces) {
    if (!piece.ranges.some(([from, to]) => code >= from && code <= to)) continue;
    const font = fontOf(piece);
    const glyph = font.charToGlyph(char);
    if (glyph.index > 0) return { font, glyph };
  }
  return null;
}

/** Outline of a text as SVG path data, and its width. The baseline is at y = 0; `size` is the font size. */
export function textOutline(text: string, size: number): { path: string; width: number } {
  let x = 0;
  let path = '';
  for (const char of text) {
    const { font, glyph } = glyphOf(char);
    path += glyph.getPath(x, 0, size).toPathData(2);
    x += ((glyph.advanceWidth ?? 0) * size) / font.unitsPerEm;
  }
  return { path, width: x };
}

/** Lists the font files of a family. Each contains the characters of some Unicode ranges. */
function piecesOf(family: string): Piece[] {
  const folder = dirname(require.resolve(`@fontsource/${family}/package.json`));
  const ranges: Record<string, string> = JSON.parse(readFileSync(join(folder, 'unicode.json'), 'utf8'));
  return Object.entries(ranges).map(([subset, text]) => ({
    family,
    file: join(folder, 'files', `${family}-${subset.replace(/[[\]]/g, '')}-400-normal.woff`),
    ranges: text.split(',').map((range) => {
      const [from, to = from] = range.replace('U+', '').split('-');
      return [Number.parseInt(from, 16), Number.parseInt(to, 16)];
    }),
  }));
}

function fontOf(piece: Piece): Font {
  let font = fonts.get(piece.file);
  if (!font) {
    font = opentype.parse(unpackWoff(readFileSync(piece.file)));
    fonts.set(piece.file, font);
  }
  return font;
}
