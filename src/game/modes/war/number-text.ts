import { shortNumber } from '../../screens/utils/texts';

/** Characters that fit over a figure. */
const ROOM = 4;
const LARGEST = 999_999;

/** A number as it stands over a figure: "540", "1k6", "-20". Hundreds that find no room are left out. */
export function numberText(value: number): string {
  const sign = value < 0 ? '-' : '';
  const text = sign + shortNumber(Math.min(Math.abs(value), LARGEST));
  return text.length > ROOM ? text.slice(0, text.indexOf('k') + 1) : text;
}
