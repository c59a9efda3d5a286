/** The interface object of the app around the game. What an app doesn't offer is missing. */
export interface PlatformObject {
  getSystemInfoSync?(): { platform?: string } | undefined;
  [operation: string]: unknown;
}

/** The app that the game runs in. In a plain browser, and in a web view of our own, all of it is off. */
export interface Host {
  platform: PlatformObject | null;
  /** Page global under which the platform object stands, "" for none. */
  name: string;
  ios: boolean;
  /** The phone maker's own runtime, which keeps content folders elsewhere. Honor's is one too. */
  quickGame: boolean;
  honor: boolean;
  jd: boolean;
  /** Its WebGL2 doesn't work. */
  lacksWebGL2: boolean;
  /** Its draws always start with a mesh's first index. */
  lacksRanges: boolean;
}

type Globals = Readonly<Record<string, unknown>>;

/** Apps by the name of their global, the first that is there wins. Some carry the names of others besides their own. */
const PLATFORMS = ['tt', 'qg', 'swan', 'qq', 'bl', 'mz', 'ks', 'uc', 'my'];

const platformAt = (globals: Globals, name: string): PlatformObject | null => {
  const found = globals[name];
  return typeof found === 'object' || typeof found === 'function' ? (found as PlatformObject) : null;
};

/** An app that can't tell its system counts as one without iOS. */
function isIos(platform: PlatformObject | null): boolean {
  try {
    return /ios/i.test(platform?.getSystemInfoSync?.()?.platform ?? '');
  } catch {
    return false;
  }
}

/** Finds the app from what the browser says of itself and the globals of the page. */
export function findHost(userAgent: string, globals: Globals): Host {
  const miniGame = userAgent.includes('MiniGame');
  const honor = miniGame && userAgent.includes('Honor');
  const jd = !honor && platformAt(globals, 'jd') !== null;
  // Many apps offer "wx" as a second name of their own object: only the user agent tells whose it is.
  const names = miniGame && !honor ? ['wx', ...PLATFORMS] : PLATFORMS;
  const name = jd ? 'jd' : (names.find((each) => platformAt(globals, each)) ?? '');
  const platform = platformAt(globals, name);
  const ios = isIos(platform);
  const faults = { lacksWebGL2: name === 'bl' && ios, lacksRanges: name === 'my' && !ios };
  return { platform, name, ios, quickGame: name === 'qg', honor, jd, ...faults };
}

/** The app of the running game. The start fills it in builds for such an app. */
export const host: Host = findHost('', {});
