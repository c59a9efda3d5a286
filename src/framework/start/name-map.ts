import { clock, host, loader } from '../../engine';
import type { Next } from '../frame/step-runner';
import { ResourceRegistry } from '../resources/resource-registry';
import { Unpacking } from './unpacking';

interface NameMap {
  /** `fm`: a file's name in the package, by resource path. `dm`: the resource path, by that name. */
  fm: Record<string, string>;
  dm: Record<string, string>;
}

const NAME_MAP_FILE = 'names.map';
/** Milliseconds after which the name map is requested again if it couldn't be loaded. */
const NEXT_TRY = 3000;
/** Number of the page's own folder in the name map's keys. Other numbers are indexes of content groups. */
const PAGE_FOLDER_ID = 0;
/** Folder with which the resource path begins in the address of a remote file. */
const OUTSIDE_FOLDER = '/res/';

/**
 * Reads the name map: compressed JSON with the packaged file name for each resource path. In a key such as "3/tree.lh",
 * the number stands for the folder of the content group with this index. Throws if the data is damaged.
 */
function readNameMap(bytes: Uint8Array, folders: ReadonlyMap<number, string>): NameMap {
  const names = JSON.parse(Unpacking.u(bytes, true)) as Record<string, string>;
  const map: NameMap = { fm: {}, dm: {} };
  for (const [key, packaged] of Object.entries(names)) {
    const slash = key.indexOf('/');
    const id = Number(key.slice(0, slash));
    const folder = id === PAGE_FOLDER_ID ? '' : (folders.get(id) ?? '');
    const path = folder + key.slice(slash + 1);
    // One phone app keeps the packaged files in the folders of their content groups.
    const file = host.name === 'my' ? folder + packaged : packaged;
    map.fm[path] = file;
    map.dm[file] = path;
  }
  return map;
}

/** Loads the name map if `wanted`: files are then loaded by their packaged names. A failure doesn't stop the start. */
export function loadNameMap(next: Next, wanted: boolean): void {
  if (wanted) askForNames(next);
  else next();
}

/**
 * Requests the name map, and again every few seconds until it arrives: without it, hardly anything after the first
 * level can be loaded. `next` is called after the first attempt.
 */
function askForNames(next: Next): void {
  const take = (bytes: unknown) => {
    const taken = bytes !== null && takeNames(bytes as ArrayBuffer);
    if (!taken) clock.once(NEXT_TRY, askForNames, () => askForNames(() => {}));
    next();
  };
  loader.load(NAME_MAP_FILE, take, undefined, 'arraybuffer');
}

/** Applies the loaded name map. Returns false if the data is damaged or isn't a name map. */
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
