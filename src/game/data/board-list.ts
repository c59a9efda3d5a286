/** A soldier on the merge board, as stored in the player's save. */
export interface BoardEntry {
  /** Place on the board; -1 puts the soldier on the first free place when the board is next built. */
  index: number;
  /** Resource id of the soldier's model. */
  rid: number;
}

/** Reads the stored board; invalid entries are dropped. */
export const readBoard = (text: unknown): BoardEntry[] => readList(text).filter(isEntry);

/** Reads a list stored as JSON; damaged text gives an empty list. */
export function readList(text: unknown): unknown[] {
  try {
    const list: unknown = JSON.parse(String(text));
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

function isEntry(entry: unknown): entry is BoardEntry {
  const { index, rid } = (entry ?? {}) as Partial<BoardEntry>;
  return typeof index === 'number' && typeof rid === 'number';
}
