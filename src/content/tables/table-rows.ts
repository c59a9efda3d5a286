type Cell = number | string;

/**
 * Rows by column name, numbered from 1. Row 0 is all zeros: no rule reads it, it keeps the position of a row
 * equal to its id.
 */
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
