import opentype, { type Glyph, type Path } from 'opentype.js';
import { glyphOf } from './letters';

const em = 1000;

/** Creates a font file with only these characters, taken from the font families in `letters.ts`. */
export function fontFile(name: string, characters: Iterable<string>): Uint8Array {
  const glyphs = [new opentype.Glyph({ name: '.notdef', advanceWidth: em / 2, path: new opentype.Path() })];
  for (const char of [...new Set(characters)].sort()) glyphs.push(copyGlyph(char));
  const font = new opentype.Font({
    familyName: name,
    styleName: 'Regular',
    unitsPerEm: em,
    ascender: 880,
    descender: -180,
    glyphs,
  });
  return new Uint8Array(font.toArrayBuffer());
}

function copyGlyph(char: string): Glyph {
  const { font, glyph } = glyphOf(char);
  const code = char.codePointAt(0) ?? 0;
  return new opentype.Glyph({
    name: `u${code.toString(16)}`,
    unicode: code,
    advanceWidth: Math.round(((glyph.advanceWidth ?? 0) * em) / font.unitsPerEm),
    path: upright(glyph.getPath(0, 0, em)),
  });
}

/** Flips the outline: y points down in drawings, but up in font files. */
function upright(path: Path): Path {
  for (const command of path.commands) {
    if ('y' in command) command.y = -command.y;
    if ('y1' in command) command.y1 = -command.y1;
    if ('y2' in command) command.y2 = -command.y2;
  }
  return path;
}
