import { isRecord } from '../save/stored-values';

export type Cell = number | string | undefined;
export type Table = Cell[][];
/** Column number by name. */
export type ColumnNames = Record<string, number>;
export type Operand = number | string | Expression;
/** An operation's number, then its operands. */
export type Expression = [code: number, ...operands: Operand[]];
/** Named expressions; `_` is their order, `FMa` the result. */
export type FormulaRecord = Record<string, Operand | string[]> & { _?: string[] };
export type FormulaTable = Record<string, FormulaRecord>;

/** Lives in the save, since the player may change it. */
export const isCrossTable = (name: string): boolean => /_C(-keys)?$/.test(name);

/** Cells such as ";3" take over the cell of row 3 in their column. */
export function resolveCells(table: Table): void {
  for (const row of table) {
    for (const [column, cell] of row.entries()) {
      const [, number] = /^;(\d+)$/.exec(String(cell)) ?? [];
      const source = number && table[Number(number)];
      if (source) row[column] = source[column];
    }
  }
}

/** Leaves out what is only a note, and gives each record its order. */
export function prepareFormulas(formulas: FormulaTable): void {
  for (const [key, record] of Object.entries(formulas)) {
    if (key.startsWith('__')) delete formulas[key];
    else {
      for (const name of Object.keys(record)) if (name.startsWith('__')) delete record[name];
      record._ ??= Object.keys(record).filter((name) => name !== '_');
    }
  }
}

/** Puts saved cells into a table, column by column by their names: both may have got new ones since. */
export function restoreTable(table: Table, names: unknown, saved: unknown, savedNames: unknown): void {
  if (!Array.isArray(saved) || !isRecord(names) || !isRecord(savedNames)) return;
  for (let i = 1; i < saved.length; i++) {
    const old: unknown = saved[i];
    table[i] ??= [];
    if (!Array.isArray(old)) continue;
    for (const [name, column] of Object.entries(names as ColumnNames)) {
      const cell: unknown = Object.keys(savedNames).includes(name) ? old[Number(savedNames[name])] : null;
      if (typeof cell === 'number' || typeof cell === 'string') table[i][column] = cell;
    }
  }
}
