import { amountText, units } from './amount-text';

/** Small operations on texts. */
export class Texts {
  static readonly units = units;
  static readonly toGold = amountText;

  /** Puts a piece in at a position. */
  static ins(text: string, index: number, piece: string): string {
    return text.slice(0, index) + piece + text.slice(index);
  }
  /** Puts a piece in behind (or before) the first (or last) marker; without a marker the text stays. */
  static insAt(text: string, marker: string, piece: string, first = true, after = true): string {
    const at = first ? text.indexOf(marker) : text.lastIndexOf(marker);
    return at < 0 ? text : Texts.ins(text, after ? at + marker.length : at, piece);
  }
  /** Cuts to a width in which characters beyond Latin count double, and each half of a paired one. */
  static cut(text: string, width: number): string {
    let used = 0;
    let at = 0;
    for (const character of text) {
      used += character.charCodeAt(0) < 256 ? 1 : 2 * character.length;
      if (used > width) return `${text.slice(0, at)}…`;
      at += character.length;
    }
    return text;
  }
  /** Whole number with leading zeros. */
  static pad0(n: number, digits: number): string {
    return (n / 10 ** digits).toFixed(digits).slice(2);
  }
}
