import type { PlayerTables, SaveExtras } from './player-tables';
import { isRecord, type Values } from './stored-values';

type Rows = Values[];

const ROW_TABLES = ['user_item_box', 'user_task_box', 'user_watch_box', 'user_equip_box'] as const;

/**
 * Puts a stored record in the place of the start values. What the record lacks or what cannot be read keeps
 * its start value. True when there is no record of this version yet, so that one has to be written.
 */
export function restoreSave(tables: PlayerTables, stored: Values | null): boolean {
  tables.res = readExtras(stored?.res);
  if (!stored) return true;
  const outdated = stored.version !== tables.version;
  if (isRecord(stored.total_type)) {
    const values = mendValues(stored.total_type, tables.total_type);
    tables.total_type = outdated ? addMissingValues(values, tables.total_type) : values;
  }
  const all = tables as unknown as Record<string, Rows | undefined>;
  for (const name of ROW_TABLES) {
    if (!Array.isArray(stored[name])) continue;
    const start = all[name] ?? [];
    const rows = name === 'user_equip_box' ? readPieces(stored[name], start) : readRows(stored[name], start);
    if (outdated) addNewColumns(rows, start);
    all[name] = rows;
  }
  return outdated;
}

/** The settings of a record, with both maps in place. */
export function readExtras(res: unknown): SaveExtras {
  const extras = isRecord(res) ? res : {};
  if (!isRecord(extras.ext_a)) extras.ext_a = {};
  if (!isRecord(extras.ext_b)) extras.ext_b = {};
  return extras as unknown as SaveExtras;
}

/** Start values for the keys that an older record does not know; keys that only it knows stay. */
function addMissingValues(values: Values, start: Values): Values {
  for (const key of Object.keys(start)) values[key] ??= start[key];
  return values;
}

/** Rows match by position, and rules reach them by it: a row that is new or was lost is the start row. */
function readRows(stored: unknown[], start: Rows): Rows {
  return Array.from({ length: Math.max(stored.length, start.length) }, (_, i) => {
    const row = stored[i];
    return isRecord(row) ? row : (start[i] ?? { id: i });
  });
}

/** Equipment has ids of its own: whatever is lost is left out. */
function readPieces(stored: unknown[], start: Rows): Rows {
  const rows = stored.filter(isRecord);
  return rows[0]?.id === 0 ? rows : [...start, ...rows];
}

/** Only row 0 is asked whether a column is new: rows are always written with the same columns. */
function addNewColumns(rows: Rows, start: Rows): void {
  for (const column of Object.keys(start[0] ?? {})) {
    if ((rows[0][column] ?? null) !== null) continue;
    for (const [i, row] of rows.entries()) if (start[i]) row[column] = start[i][column];
  }
}

/** A number that got lost (it is stored as null) or became a text would stop the game at its next use. */
function mendValues(values: Values, start: Values): Values {
  for (const key of Object.keys(values)) {
    const isLost = values[key] === null || !Number.isFinite(Number(values[key]));
    if (typeof start[key] === 'number' && isLost) values[key] = start[key];
  }
  return values;
}
