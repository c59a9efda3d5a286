import type { UIObject } from './ui-object';

/** Puts each entry where it is in view: content that begins again at its end comes round every `length`. */
export function bringRound(
  entries: readonly UIObject[],
  side: 'x' | 'y',
  position: number,
  length: number,
): void {
  const size = side === 'x' ? 'width' : 'height';
  for (const entry of entries) {
    const rounds = Math.floor((entry[side] + position + entry[size]) / length);
    if (rounds !== 0) entry[side] -= rounds * length;
  }
}
