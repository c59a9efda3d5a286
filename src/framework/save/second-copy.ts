import { get, set } from 'idb-keyval';
import { storage } from '../../engine';

/**
 * A browser writes its key-value store to disk late: an app that is killed loses up to a minute of play. Its database is
 * written at once, but answers late. So each record goes there, too, and the next start takes it from there when the
 * store has stayed behind.
 */
interface Copy {
  count: number;
  text: string;
}

/** Milliseconds that the start waits at most: some browsers never open their database. */
const PATIENCE = 1500;

let restoring = false;

/** Numbers the records, beside them in the store. */
const countKey = (key: string): string => `${key}_count`;
const countOf = (key: string): number => Number(storage.read(countKey(key)) ?? 0);

/** The start waits for it. */
export const isRestoring = (): boolean => restoring;

/** Of a record that has just been stored. */
export function keepCopy(key: string, record: object): void {
  const copy: Copy = { count: countOf(key) + 1, text: JSON.stringify(record) };
  storage.write(countKey(key), copy.count);
  // Where there is no database the store has to do.
  void write(key, copy).catch(() => {});
}

/** Before the record is read. A store without a number is new, or somebody else has filled it: it stays as it is. */
export function restoreCopy(key: string): void {
  if (countOf(key) === 0) return;
  restoring = true;
  const end = () => {
    restoring = false;
  };
  setTimeout(end, PATIENCE);
  takeNewer(key).then(end, end);
}

// `async`, since a page without a database throws at once.
async function write(key: string, copy: Copy): Promise<void> {
  await set(key, copy);
}

async function takeNewer(key: string): Promise<void> {
  const copy = await get<Copy>(key);
  if (!restoring || !copy || copy.count <= countOf(key)) return;
  storage.write(key, JSON.parse(copy.text));
  storage.write(countKey(key), copy.count);
}
