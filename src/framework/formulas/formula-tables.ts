import { isRecord } from '../save/stored-values';

export type Cell = number | string | undefined;
export type Table = Cell[][];
/** Column index by name. */
export type ColumnNames = Record<string, number>;
export type Operand = number | string | Expression;
/** Code of an operation, followed by its operands. */
export type Expression = [code: number, ...operands: Operand[]];
/** Formula made of named expressions. `_` lists the names in order of evaluation, `FMa` is the result. */
export type FormulaRecord = Record<string, Operand | string[]> & { _?: string[] };
export type FormulaTable = Record<string, FormulaRecord>;

/** True for names of tables that are saved ("player_C") and of their column lists ("player_C-keys"). */
export const isCrossTable = (name: string): boolean => /_C(-keys)?$/.test(name);

/** Replaces each cell such as ";3" by the cell of row 3 in the same column. */
export function resolveCells(table: Table): void {
  for (const row of table) {
    for (const [column, cell] of row.entries()) {
      const [, number] = /^;(\d+)$/.exec(String(cell)) ?? [];
      const source = number && table[Number(number)];
      if (source) row[column] = source[column];
    }
  }
}

/** Removes notes, whose names begin with "__", and adds the list `_` of expression names to formulas without one. */
export function prepareFormulas(formulas: FormulaTable): void {
  for (const [key, record] of Object.entries(formulas)) {
    if (key.startsWith('__')) delete formulas[key];
    else {
      for (const name of Object.keys(record)) if (name.startsWith('__')) delete record[name];
      record._ ??= Object.keys(record).filter((name) => name !== '_');
    }
  }
}

/** Copies saved cells into a table, by column name: the order of the columns may have changed since the save. */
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
