import type { UIObject } from './ui-object';

/** Moves entries that have left an endless list's visible area to its other side. The list repeats after `length`. */
export function bringRound(
  entries: readonly UIObject[],
  side: 'x' | 'y',
  position: number,
  length: number,
): void {
  const [size, pivot] = side === 'x' ? (['width', 'pivotX'] as const) : (['height', 'pivotY'] as const);
  for (const entry of entries) {
    const end = entry[side] + entry[size] * (entry.pivotIsAnchor ? 1 - entry[pivot] : 1);
    const rounds = Math.floor((end + position) / length);
    if (rounds !== 0) entry[side] -= rounds * length;
  }
}
