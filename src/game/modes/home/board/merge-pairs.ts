/** Finds two soldiers of equal merge level, as low as possible. All `cells` must be of one type, melee or ranged. */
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

/** What happens to a soldier dropped on a dock. */
type Drop = 'back' | 'move' | 'swap' | 'merge';

/**
 * Decides what happens to a soldier dropped on a dock where `other` stands. If there is no `other`, a dock that isn't
 * free is reserved for a soldier who is still moving to it.
 */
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
