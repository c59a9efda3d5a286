const CORE_FILE = 'json/loader_core.json';
/** Milliseconds after which the game starts without the file. */
const PATIENCE = 1000;

interface Store {
  ani9?: unknown;
}

/**
 * Values that an app may lay beside the page, under `ani9` of the game's store, unless it has put them there itself.
 * Few do: no answer is as good as any.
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

/** Anything but JSON, such as a server's page for a missing file, gives an empty store. */
export function readCoreData(text: string): Store {
  try {
    return { ani9: JSON.parse(text) };
  } catch {
    return {};
  }
}
