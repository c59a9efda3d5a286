import { isRecord, toNumber, type Values } from '../save/stored-values';
import {
  type Cell,
  type ColumnNames,
  type Expression,
  type FormulaRecord,
  type FormulaTable,
  isCrossTable,
  type Operand,
  prepareFormulas,
  resolveCells,
  restoreTable,
  type Table,
} from './formula-tables';
import { CALL, CELL, CELL_SUM, OPERATIONS } from './opcodes';

/** Functions of the game that formulas can call, by the code of the calling expression. */
interface FunctionTable {
  [code: number]: (...values: unknown[]) => unknown;
  /** If true, cells read by a formula are computed anew, instead of using their stored values. */
  L?: boolean;
  __i?(): void;
}

const RESULT = 'FMa';
const LETTERS = 'abcdefghijklmnopqrstuvwxyz';
/** Object without a prototype: names from data files must not reach inherited members such as "constructor". */
const emptyStore = (): Values => Object.create(null);

/** Computes cells of data tables from formulas, which are nested lists of numbers and names: no text runs as code. */
export class FormulaEngine {
  /** If true, `Pre` replaces cells such as ";3", which refer to another cell, by that cell's value. */
  static _r = true;
  /** If false, `Pre` does nothing. */
  static _p = true;
  static D = false;
  /** All loaded tables and formulas, and the variables that formulas set. */
  static p = emptyStore();
  /** Variable names of a formula's arguments: `VARa`, `VARb` and so on. */
  static v: string[] = [];
  /** Tables that are saved, since they change during play. */
  static co: Record<string, Table | ColumnNames> = {};
  static Z: FunctionTable | undefined;

  /**
   * Loads `data`, such as a table "weapon", its column names "weapon-keys" and its formulas "weapon_F". Then restores
   * the cells from `saved`.
   */
  static Pre(data: Values, functions?: FunctionTable, saved?: unknown): void {
    if (!FormulaEngine._p) return;
    const store = FormulaEngine.p;
    const formulas = (store.Y ?? emptyStore()) as Values;
    for (const [name, entry] of Object.entries(data)) {
      if (name.startsWith('__')) continue;
      if (Array.isArray(entry)) {
        if (FormulaEngine._r) resolveCells(entry as Table);
        if (!Array.isArray(store[`${name}Z`])) store[`${name}Z`] = {};
      } else if (isRecord(entry) && name.endsWith('_F')) {
        prepareFormulas(entry as FormulaTable);
        formulas[name.slice(0, -2)] = entry;
      } else if (!name.endsWith('-keys')) continue;
      store[name] = entry;
      if (isCrossTable(name)) FormulaEngine.co[name] = entry as Table | ColumnNames;
    }
    store.Y = formulas;
    FormulaEngine.v = [...LETTERS].map((letter) => `VAR${letter}`);
    if (isRecord(saved)) restore(Object.keys(data), saved);
    FormulaEngine.Z = functions;
    functions?.__i?.();
  }

  /** Evaluates the formula `key` of a formula table, with `values` as its arguments. */
  static F(formulaTable: string, key: string, ...values: unknown[]): unknown {
    const record = recordIn(FormulaEngine.p[formulaTable], key);
    return record && evaluate(record, FormulaEngine.p, values);
  }

  /** Evaluates a formula of the table "_F", whose formulas belong to no data table. */
  static L(key: string, ...values: unknown[]): unknown {
    return FormulaEngine.F('_F', key, ...values);
  }

  /** Value of a cell; with `compute`, newly computed by its formula, which can read `flag` as the variable "i". */
  static G(table: string, row: number, column: number, compute = false, flag: unknown = false): Cell {
    if (!compute) return tableOf(table)?.[row]?.[column];
    FormulaEngine.p.i = flag;
    computeCell(table, row, column);
    FormulaEngine.p.i = false;
    return tableOf(table)?.[row]?.[column];
  }

  /** Computes the cells of a column that have a formula, in all rows but the header. */
  static R(table: string, column: number, flag: unknown = false): void {
    FormulaEngine.p.i = flag;
    const rows = tableOf(table)?.length ?? 0;
    for (let row = 1; row < rows; row++) computeCell(table, row, column);
  }

  /** Writes values into neighbouring cells of a row. */
  static S(table: string, row: number, firstColumn: number, ...values: Cell[]): void {
    const cells = tableOf(table)?.[row];
    for (const [i, value] of values.entries()) if (cells) cells[firstColumn + i] = value;
  }

  /** Writes values into cells of a row, by column name. */
  static s(table: string, row: number, values: Record<string, Cell>): void {
    const names = FormulaEngine.p[`${table}-keys`] as ColumnNames | undefined;
    const cells = tableOf(table)?.[row];
    if (!names || !cells) return;
    for (const [name, column] of Object.entries(names)) if (name in values) cells[column] = values[name];
  }

  static E(expression: Expression, store: Values): unknown {
    const [code, ...operands] = expression;
    const operation = code & 0xffff;
    if (operation === CALL) {
      const { Z } = FormulaEngine;
      const values = operands.map((operand) => FormulaEngine.V(operand, store));
      return Z && Object.keys(Z).includes(String(code)) ? Z[code](...values) : undefined;
    }
    if (operation === CELL || operation === CELL_SUM) return readCells(operation, operands, store);
    // Operands are evaluated even for an unknown operation, since they may call functions of the game.
    const values = operands.map((operand) => asNumber(resolve(operand, store)));
    return OPERATIONS[operation]?.(...values);
  }

  /** Value of an operand; "" for an unknown variable. */
  static V(operand: Operand, store: Values): unknown {
    return resolve(operand, store) ?? '';
  }

  /** Calls `run`. Meanwhile, cells read by a formula are computed anew, instead of using their stored values. */
  static Ls2<Args extends unknown[], Result>(run: (...values: Args) => Result, ...values: Args): Result {
    const { Z } = FormulaEngine;
    if (Z) Z.L = true;
    try {
      return run(...values);
    } finally {
      if (Z) Z.L = false;
    }
  }
}

/** Converts a value to a number: 0 if it isn't one. Infinite results of a division or a logarithm are kept. */
const asNumber = (value: unknown): number => Number(value ?? 0) || 0;

const tableOf = (name: string) => FormulaEngine.p[name] as Table | undefined;

function resolve(operand: Operand, store: Values): unknown {
  if (typeof operand === 'number') return operand;
  return typeof operand === 'string' ? store[operand] : FormulaEngine.E(operand, store);
}

const recordIn = (formulas: unknown, key: string): FormulaRecord | undefined =>
  isRecord(formulas) && Object.keys(formulas).includes(key) ? (formulas[key] as FormulaRecord) : undefined;

const formulaOf = (table: string, row: number, column: number): FormulaRecord | undefined =>
  recordIn((FormulaEngine.p.Y as Values | undefined)?.[table], `${row}_${column}`);

/**
 * Evaluates the named expressions of a formula in order and puts their values into `store`. Returns the value "FMa";
 * undefined if this formula has none, even if `store` has that of an earlier formula.
 */
function evaluate(record: FormulaRecord, store: Values, values: unknown[] = []): unknown {
  for (const [i, value] of values.entries()) store[FormulaEngine.v[i]] = value;
  store.C = values.length;
  for (const name of record._ ?? []) {
    const entry = record[name] as Operand;
    store[name] = typeof entry === 'string' ? entry : resolve(entry, store);
  }
  return record._?.includes(RESULT) ? store[RESULT] : undefined;
}

function computeCell(table: string, row: number, column: number): void {
  const record = formulaOf(table, row, column);
  const cells = tableOf(table)?.[row];
  if (record && cells) cells[column] = evaluate(record, FormulaEngine.p) as Cell;
}

function readCells(operation: number, [table, ...places]: Operand[], store: Values): unknown {
  const name = String(typeof table === 'string' ? table : resolve(table, store));
  const [a, b, c, d] = places.map((place) => toNumber(resolve(place, store)));
  if (operation === CELL) return readCell(name, a + b, c + d, store);
  let sum = 0;
  for (let row = a; row <= b; row++)
    for (let column = c; column <= d; column++) sum += asNumber(readCell(name, row, column, store));
  return sum;
}

/**
 * Value of a cell that a formula reads, computed anew if `L` is set. The cell's formula then sets its variables in a
 * new object, so as not to overwrite those of the reading formula.
 */
function readCell(table: string, row: number, column: number, store: Values): unknown {
  const record = FormulaEngine.Z?.L ? formulaOf(table, row, column) : undefined;
  return record ? evaluate(record, Object.create(store)) : tableOf(table)?.[row]?.[column];
}

/** Restores saved cells, only in the tables `names`, just loaded: others may have changed since `saved` was read. */
function restore(names: string[], saved: Values): void {
  for (const name of names) {
    const table = FormulaEngine.co[name];
    if (Array.isArray(table))
      restoreTable(table, FormulaEngine.co[`${name}-keys`], saved[name], saved[`${name}-keys`]);
  }
}
