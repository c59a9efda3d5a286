import { createStore, get } from 'idb-keyval';
import { storage } from '../../engine';
import { isRecord, toNumber } from './stored-values';

/**
 * Copy of a save in the browser's database, which reaches the disk at once but is slow to read. The save itself is in
 * the browser's key-value store, which reaches the disk late: if the app is killed, the last minute of progress can be
 * lost. So the game writes each save to both. At the start, a newer copy replaces the save.
 */
interface Copy {
  count: number;
  text: string;
}

/**
 * Longest wait for the database at the start, in steps of 0.1 seconds: some browsers never open it. Time in which the
 * page is blocked, and can't receive the database's answer, doesn't count.
 */
const PATIENCE = 15;

const database = createStore('saves', 'copies');

let restoring = false;

/** Storage key of a save's write count. The copy has its own: if that is higher, the copy is newer than the save. */
const countKey = (key: string): string => `${key}_count`;
const countOf = (key: string): number => toNumber(storage.read(countKey(key)));

/** True while the copy is being read. The game's start waits until this is false. */
export const isRestoring = (): boolean => restoring;

/** Writes a copy of the save to the database. Called after each write of the save itself. */
export function keepCopy(key: string, text: string): void {
  const count = countOf(key) + 1;
  storage.write(countKey(key), count);
  // Without a database there is no copy, and the game continues.
  void write(key, { count, text }).catch(() => {});
}

/** Replaces the save by a newer copy, unless the database takes too long. Must run before the save is read. */
export async function restoreCopy(key: string): Promise<void> {
  restoring = true;
  try {
    const copy = await Promise.race([get<Copy>(key, database), patience()]);
    if (copy) takeNewer(key, copy);
  } catch {
    // There is no database, or the copy is damaged: the save stays as it is.
  }
  restoring = false;
}

function takeNewer(key: string, { count, text }: Copy): void {
  const stored = countOf(key);
  // A save without a write count can't be compared with the copy, so the save is kept.
  const isForeign = stored === 0 && storage.read(key) !== null;
  if (isForeign || count <= stored || !isRecord(JSON.parse(text).total_type)) return;
  if (storage.writeText(key, text)) storage.write(countKey(key), count);
}

// In a page without a database, `database` throws: `async` turns the error into a rejected promise.
async function write(key: string, copy: Copy): Promise<void> {
  await database('readwrite', (copies) => {
    copies.put(copy, key);
    // Commits at once: otherwise the browser commits after the page's next events, when the page may be frozen.
    copies.transaction.commit?.();
  });
}

async function patience(): Promise<void> {
  for (let i = 0; restoring && i < PATIENCE; i++) await new Promise((next) => setTimeout(next, 100));
}
