const CORE_FILE = 'json/loader_core.json';
/** Milliseconds after which the game starts without the core data file. */
const PATIENCE = 1000;

interface Store {
  ani9?: unknown;
}

/**
 * Loads the phone app's own data from a file beside the page into `MediaMetaMap.ani9`, unless the app has set that
 * itself. Few apps have this file, so the game starts with or without it.
 */
export function loadCoreData(folder: string, next: () => void): void {
  const { MediaMetaMap } = window as { MediaMetaMap?: Store };
  if (MediaMetaMap?.ani9) {
    next();
    return;
  }
  const request = new XMLHttpRequest();
  request.open('GET', folder + CORE_FILE);
  request.timeout = PATIENCE;
  request.onload = () => Object.assign(window, { MediaMetaMap: readCoreData(request.responseText) });
  request.onloadend = next;
  request.send();
}

/** Parses the file. Anything but JSON, such as a server's error page, returns an empty store. */
export function readCoreData(text: string): Store {
  try {
    return { ani9: JSON.parse(text) };
  } catch {
    return {};
  }
}
