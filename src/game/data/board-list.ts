/** A soldier of the merge board as it is saved. */
export interface BoardEntry {
  /** Dock; -1 for a soldier who takes the first free one at the next build. */
  index: number;
  /** Resource id of the soldier's model. */
  rid: number;
}

/** The stored text; what is no entry is left out. */
export const readBoard = (text: unknown): BoardEntry[] => readList(text).filter(isEntry);

/** A list that is stored as a text; a damaged text gives an empty one. */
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
