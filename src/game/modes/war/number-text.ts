import { shortNumber } from '../../screens/utils/texts';

/** Maximum length of the text above a figure, and the largest number that is shown. */
const ROOM = 4;
const LARGEST = 999_999;

/** Text of a number above a figure: "540", "-20", or "1k6" for 1600. A text that is too long ends at the "k". */
export function numberText(value: number): string {
  const sign = value < 0 ? '-' : '';
  const text = sign + shortNumber(Math.min(Math.abs(value), LARGEST));
  return text.length > ROOM ? text.slice(0, text.indexOf('k') + 1) : text;
}
