import { textOutline } from '../../kit/letters';
import { type Drawing, drawing, lettering } from './drawing';

const SIZE = 84;
const LINE = 8;
const HEIGHT = 96;

export interface PaintedLetter {
  art: Drawing;
  /** Distance to the next letter, in stage units: less than the drawing's width, because outlines overlap. */
  advance: number;
}

/** Characters that occur in amounts, including suffixes such as "K" for thousands. */
const characters = '0123456789+-.×KMBT';

export function paintedDigits(
  fill: string,
  ink: string,
): { height: number; glyphs: Record<string, PaintedLetter> } {
  const glyphs = [...characters].map((character): [string, PaintedLetter] => {
    const { width } = textOutline(character, SIZE);
    const whole = Math.ceil(width + LINE * 2);
    const letter = lettering(character, whole / 2, 74, { size: SIZE, fill, ink, line: LINE, depth: 5 });
    return [character, { art: drawing(whole, HEIGHT, letter), advance: width + 3 }];
  });
  return { height: HEIGHT, glyphs: Object.fromEntries(glyphs) };
}
