import { createStore, get } from 'idb-keyval';
import { storage } from '../../engine';
import { isRecord, toNumber } from './stored-values';

/**
 * A browser writes its key-value store to disk late: an app that is killed loses up to a minute of play, and a new
 * player all. Its database is written at once, but answers late. So each record goes there, too, and the next start
 * takes it from there when the store has stayed behind.
 */
interface Copy {
  count: number;
  text: string;
}

/**
 * The start waits so many tenths of a second at most: some browsers never open their database. They are counted one by
 * one, since a page that begins to draw may hear nothing for seconds.
 */
const PATIENCE = 15;

const database = createStore('saves', 'copies');

let restoring = false;

/** Numbers the records, beside them in the store. */
const countKey = (key: string): string => `${key}_count`;
const countOf = (key: string): number => toNumber(storage.read(countKey(key)));

/** The start waits for it. */
export const isRestoring = (): boolean => restoring;

/** Of the record that has just been stored. */
export function keepCopy(key: string, text: string): void {
  const count = countOf(key) + 1;
  storage.write(countKey(key), count);
  // Where there is no database the store has to do.
  void write(key, { count, text }).catch(() => {});
}

/** Before the record is read. An answer that comes too late changes nothing. */
export async function restoreCopy(key: string): Promise<void> {
  restoring = true;
  try {
    const copy = await Promise.race([get<Copy>(key, database), patience()]);
    if (copy) takeNewer(key, copy);
  } catch {
    // No database, or a damaged copy.
  }
  restoring = false;
}

function takeNewer(key: string, { count, text }: Copy): void {
  const stored = countOf(key);
  // A record without a number is somebody else's.
  const isForeign = stored === 0 && storage.read(key) !== null;
  if (isForeign || count <= stored || !isRecord(JSON.parse(text).total_type)) return;
  if (storage.writeText(key, text)) storage.write(countKey(key), count);
}

// `async`, since a page without a database throws at once.
async function write(key: string, copy: Copy): Promise<void> {
  await database('readwrite', (copies) => {
    copies.put(copy, key);
    // Else the database waits for a word of the page, which may be frozen by then.
    copies.transaction.commit?.();
  });
}

async function patience(): Promise<void> {
  for (let i = 0; restoring && i < PATIENCE; i++) await new Promise((next) => setTimeout(next, 100));
}
