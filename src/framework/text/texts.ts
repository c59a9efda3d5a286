import { amountText, units } from './amount-text';

export class Texts {
  static readonly units = units;
  static readonly toGold = amountText;

  /** Inserts `piece` into a text, at the position `index`. */
  static ins(text: string, index: number, piece: string): string {
    return text.slice(0, index) + piece + text.slice(index);
  }
  /** Inserts `piece` after the first `marker` (or the last one) in a text; before the marker if `after` is false. */
  static insAt(text: string, marker: string, piece: string, first = true, after = true): string {
    const at = first ? text.indexOf(marker) : text.lastIndexOf(marker);
    return at < 0 ? text : Texts.ins(text, after ? at + marker.length : at, piece);
  }
  /** Shortens a text to a width, with "…" at the end. Latin characters count 1, others 2, and most emoji 4. */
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
  /** Formats a whole number with leading zeros. */
  static pad0(n: number, digits: number): string {
    return (n / 10 ** digits).toFixed(digits).slice(2);
  }
}
