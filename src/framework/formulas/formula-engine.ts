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

/** Functions of the game by the number that calls them. */
interface FunctionTable {
  [code: number]: (...values: unknown[]) => unknown;
  /** Live: cells are computed while they are read. */
  L?: boolean;
  __i?(): void;
}

const RESULT = 'FMa';
const LETTERS = 'abcdefghijklmnopqrstuvwxyz';
/** Names come from data: none may reach what every object has. */
const emptyStore = (): Values => Object.create(null);

/**
 * Computes cells of design tables from expressions that the tables bring along. Expressions are lists of numbers
 * and names; no text is ever run as code.
 */
export class FormulaEngine {
  /** Cells that refer to others are resolved; `Pre` does something at all. */
  static _r = true;
  static _p = true;
  static D = false;
  /** Tables, their formulas and the variables of the evaluation. */
  static p = emptyStore();
  /** Names under which a formula finds its arguments. */
  static v: string[] = [];
  /** The tables that the player may change. */
  static co: Record<string, Table | ColumnNames> = {};
  static Z: FunctionTable | undefined;

  /** Adds tables ("a"), the names of their columns ("a-keys") and their formulas ("a_F"). */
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

  /** Evaluates a record of a formula table with these arguments. */
  static F(formulaTable: string, key: string, ...values: unknown[]): unknown {
    const record = recordIn(FormulaEngine.p[formulaTable], key);
    return record && evaluate(record, FormulaEngine.p, values);
  }

  /** The same in the table of general formulas. */
  static L(key: string, ...values: unknown[]): unknown {
    return FormulaEngine.F('_F', key, ...values);
  }

  /** A cell as it stands, or computed anew when it has a formula. Formulas know `flag` as "i". */
  static G(table: string, row: number, column: number, compute = false, flag: unknown = false): Cell {
    if (!compute) return tableOf(table)?.[row]?.[column];
    FormulaEngine.p.i = flag;
    computeCell(table, row, column);
    FormulaEngine.p.i = false;
    return tableOf(table)?.[row]?.[column];
  }

  /** Computes a column anew, below the header. */
  static R(table: string, column: number, flag: unknown = false): void {
    FormulaEngine.p.i = flag;
    const rows = tableOf(table)?.length ?? 0;
    for (let row = 1; row < rows; row++) computeCell(table, row, column);
  }

  /** Writes neighbouring cells. */
  static S(table: string, row: number, firstColumn: number, ...values: Cell[]): void {
    const cells = tableOf(table)?.[row];
    for (const [i, value] of values.entries()) if (cells) cells[firstColumn + i] = value;
  }

  /** Writes cells by the names of their columns. */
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
    // Before the look for the operation: an unknown one may still have functions of the game in its operands.
    const values = operands.map((operand) => asNumber(resolve(operand, store)));
    return OPERATIONS[operation]?.(...values);
  }

  /** An absent variable is the empty text. */
  static V(operand: Operand, store: Values): unknown {
    return resolve(operand, store) ?? '';
  }

  /** Runs a function while cells with formulas are computed at each look. */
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

/** Cells may hold texts. What is no number counts as 0, but an infinite one stays: `exp(log(0))` is 0. */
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

/** Its names stay in the store; the result is its own, never that of another record. */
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

/** Within another formula a cell's own must not overwrite the names of that one: it only reads them. */
function readCell(table: string, row: number, column: number, store: Values): unknown {
  const record = FormulaEngine.Z?.L ? formulaOf(table, row, column) : undefined;
  return record ? evaluate(record, Object.create(store)) : tableOf(table)?.[row]?.[column];
}

/** Only these tables: those of an earlier file may have changed since the record was read. */
function restore(names: string[], saved: Values): void {
  for (const name of names) {
    const table = FormulaEngine.co[name];
    if (Array.isArray(table))
      restoreTable(table, FormulaEngine.co[`${name}-keys`], saved[name], saved[`${name}-keys`]);
  }
}
