type Cell = number | string;

/** Turns rows into objects with an `id` each. Row 0 is a placeholder, so that every row's index equals its id. */
export function numberedRows<Column extends string>(
  columns: readonly Column[],
  rows: readonly (readonly Cell[])[],
): Record<Column | 'id', Cell>[] {
  const empty = columns.map(() => 0);
  return [empty, ...rows].map((cells, id) => {
    if (cells.length !== columns.length) throw new Error(`row ${id} does not fit its columns: ${columns}`);
    return Object.fromEntries([['id', id], ...columns.map((column, i) => [column, cells[i]])]);
  });
}
