/** A soldier of the merge board as it is saved. */
export interface BoardEntry {
  /** Dock; -1 for a soldier who takes the first free one at the next build. */
  index: number;
  /** Resource id of the soldier's model. */
  rid: number;
}

/** The stored text; what is no entry is left out, a damaged text gives an empty board. */
export function readBoard(text: unknown): BoardEntry[] {
  try {
    const board: unknown = JSON.parse(String(text));
    return Array.isArray(board) ? board.filter(isEntry) : [];
  } catch {
    return [];
  }
}

const isEntry = (entry: Partial<BoardEntry> | null): entry is BoardEntry =>
  typeof entry?.index === 'number' && typeof entry.rid === 'number';
