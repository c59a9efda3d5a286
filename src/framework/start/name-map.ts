import { clock, host, loader } from '../../engine';
import type { Next } from '../frame/step-runner';
import { ResourceRegistry } from '../resources/resource-registry';
import { Unpacking } from './unpacking';

interface NameMap {
  /** Packaged file name by resource path, and back. */
  fm: Record<string, string>;
  dm: Record<string, string>;
}

const NAME_MAP_FILE = 'names.map';
/** Milliseconds until a map that could not be had is asked for again. */
const NEXT_TRY = 3000;
/** Stands for the page's own folder where a group index is expected. */
const PAGE_FOLDER_ID = 0;
/** With it a path begins in the address of a file that lies outside; names are the same there. */
const OUTSIDE_FOLDER = '/res/';

/**
 * Reads the map from resources to their packaged names: a compressed JSON object whose keys are a folder's group
 * index, a slash and the rest of the path. Throws when it is damaged.
 */
function readNameMap(bytes: Uint8Array, folders: ReadonlyMap<number, string>): NameMap {
  const names = JSON.parse(Unpacking.u(bytes, true)) as Record<string, string>;
  const map: NameMap = { fm: {}, dm: {} };
  for (const [key, packaged] of Object.entries(names)) {
    const slash = key.indexOf('/');
    const id = Number(key.slice(0, slash));
    const folder = id === PAGE_FOLDER_ID ? '' : (folders.get(id) ?? '');
    const path = folder + key.slice(slash + 1);
    // One app has the files in the folders of their groups.
    const file = host.name === 'my' ? folder + packaged : packaged;
    map.fm[path] = file;
    map.dm[file] = path;
  }
  return map;
}

/** From then on files are fetched under their packaged names. The start goes on without a map that can't be had. */
export function loadNameMap(next: Next, wanted: boolean): void {
  if (wanted) askForNames(next);
  else next();
}

/** Hardly anything behind the first level can be had without the map: it is asked for until it is there. */
function askForNames(next: Next): void {
  const take = (bytes: unknown) => {
    const taken = bytes !== null && takeNames(bytes as ArrayBuffer);
    if (!taken) clock.once(NEXT_TRY, askForNames, () => askForNames(() => {}));
    next();
  };
  loader.load(NAME_MAP_FILE, take, undefined, 'arraybuffer');
}

/** False for a damaged map, or for something else in its place. */
function takeNames(bytes: ArrayBuffer): boolean {
  try {
    useNames(readNameMap(new Uint8Array(bytes), ResourceRegistry.groups.folders));
    return true;
  } catch (error) {
    console.error(`${NAME_MAP_FILE} is damaged`, error);
    loader.forget(NAME_MAP_FILE);
    return false;
  }
}

function useNames({ fm, dm }: NameMap): void {
  ResourceRegistry.fm = fm;
  ResourceRegistry.dm = dm;
  loader.locate = (url) => {
    const begin = url.includes('://') ? url.indexOf(OUTSIDE_FOLDER) + 1 : 0;
    return url.slice(0, begin) + (fm[url.slice(begin)] ?? url.slice(begin));
  };
}
