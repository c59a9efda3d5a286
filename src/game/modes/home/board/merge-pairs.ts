/**
 * The first two neighbours of equal level, in the order of their levels, that both may merge. Soldiers of one type
 * are asked for at a time.
 */
export function equalPair<Cell extends { level: number }>(
  cells: readonly Cell[],
  mayMerge: (cell: Cell) => boolean,
): [Cell, Cell] | null {
  const sorted = [...cells].sort((a, b) => a.level - b.level);
  for (let i = 1; i < sorted.length; i++) {
    const [first, second] = [sorted[i - 1], sorted[i]];
    if (first.level === second.level && mayMerge(first) && mayMerge(second)) return [first, second];
  }
  return null;
}

interface BoardSoldier {
  level: number;
  type: number;
  max_level: number;
}

/** What becomes of a soldier dropped on a dock. */
type Drop = 'back' | 'move' | 'swap' | 'merge';

/** A dock that is taken without anybody standing on it waits for somebody. */
export function dropOn(
  cell: BoardSoldier,
  dockIsFree: boolean,
  other: (BoardSoldier & { atHome: boolean }) | null,
): Drop {
  if (!other) return dockIsFree ? 'move' : 'back';
  if (!other.atHome) return 'back';
  const equal = other.level === cell.level && other.type === cell.type;
  return equal && cell.level < cell.max_level ? 'merge' : 'swap';
}
