import type { PlayerTables, SaveExtras } from './player-tables';
import { isRecord, type Values } from './stored-values';

type Rows = Values[];

const ROW_TABLES = ['user_item_box', 'user_task_box', 'user_watch_box', 'user_equip_box'] as const;

/**
 * Replaces the start values in the tables by those in the save, unless these are missing or unreadable. Returns true if
 * a new save must be written, because there was none or its version is outdated.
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

/** Reads the settings in a save. Adds `ext_a` and `ext_b`, the records with extra values, if they are missing. */
export function readExtras(res: unknown): SaveExtras {
  const extras = isRecord(res) ? res : {};
  if (!isRecord(extras.ext_a)) extras.ext_a = {};
  if (!isRecord(extras.ext_b)) extras.ext_b = {};
  return extras as unknown as SaveExtras;
}

/** Adds the start values of keys that an older save lacks. Keys without a start value are kept. */
function addMissingValues(values: Values, start: Values): Values {
  for (const key of Object.keys(start)) values[key] ??= start[key];
  return values;
}

/** Reads the rows of a table in the save. The start row at the same position replaces a missing or damaged row. */
function readRows(stored: unknown[], start: Rows): Rows {
  return Array.from({ length: Math.max(stored.length, start.length) }, (_, i) => {
    const row = stored[i];
    return isRecord(row) ? row : (start[i] ?? { id: i });
  });
}

/**
 * Reads the player's equipment in the save. Each row has its own id, so damaged rows can be left out. If the row with
 * id 0 is missing, the start rows are added again.
 */
function readPieces(stored: unknown[], start: Rows): Rows {
  const rows = stored.filter(isRecord);
  return rows[0]?.id === 0 ? rows : [...start, ...rows];
}

/** Adds the columns that an older save lacks, with their start values. All rows have the same columns as row 0. */
function addNewColumns(rows: Rows, start: Rows): void {
  for (const column of Object.keys(start[0] ?? {})) {
    if ((rows[0][column] ?? null) !== null) continue;
    for (const [i, row] of rows.entries()) if (start[i]) row[column] = start[i][column];
  }
}

/** Restores the start value of each number that was saved as null or as non-numeric text: the game would fail on it. */
function mendValues(values: Values, start: Values): Values {
  for (const key of Object.keys(values)) {
    const isLost = values[key] === null || !Number.isFinite(Number(values[key]));
    if (typeof start[key] === 'number' && isLost) values[key] = start[key];
  }
  return values;
}
