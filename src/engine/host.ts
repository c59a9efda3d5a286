/** API object that the app around the game offers. Functions that the app doesn't support are missing. */
export interface PlatformObject {
  getSystemInfoSync?(): { platform?: string } | undefined;
  [operation: string]: unknown;
}

/** The app in which the game runs. In a plain browser or in our own phone app, all values are false or empty. */
export interface Host {
  platform: PlatformObject | null;
  /** Name of the global variable that holds the platform object; "" for none. */
  name: string;
  ios: boolean;
  /** True in the game runtimes of phone makers. Content folders have other paths there, except in Honor's. */
  quickGame: boolean;
  honor: boolean;
  jd: boolean;
  /** True if the app's WebGL2 doesn't work. */
  lacksWebGL2: boolean;
  /** True if the app can't draw a part of a mesh's index buffer: each draw call starts at the first index. */
  lacksRanges: boolean;
}

type Globals = Readonly<Record<string, unknown>>;

/** Global variables with the apps' API objects. The first one found wins, as some apps also define those of others. */
const PLATFORMS = ['tt', 'qg', 'swan', 'qq', 'bl', 'mz', 'ks', 'uc', 'my'];

const platformAt = (globals: Globals, name: string): PlatformObject | null => {
  const found = globals[name];
  return typeof found === 'object' || typeof found === 'function' ? (found as PlatformObject) : null;
};

/** True if the app reports iOS as its system; false if it can't tell. */
function isIos(platform: PlatformObject | null): boolean {
  try {
    return /ios/i.test(platform?.getSystemInfoSync?.()?.platform ?? '');
  } catch {
    return false;
  }
}

/** Detects the app by the browser's user agent and the page's globals. */
export function findHost(userAgent: string, globals: Globals): Host {
  const miniGame = userAgent.includes('MiniGame');
  const honor = miniGame && userAgent.includes('Honor');
  const jd = !honor && platformAt(globals, 'jd') !== null;
  // Many apps define "wx" as a second name of their own object, so "wx" counts only if the user agent fits.
  const names = miniGame && !honor ? ['wx', ...PLATFORMS] : PLATFORMS;
  const name = jd ? 'jd' : (names.find((each) => platformAt(globals, each)) ?? '');
  const platform = platformAt(globals, name);
  const ios = isIos(platform);
  const faults = { lacksWebGL2: name === 'bl' && ios, lacksRanges: name === 'my' && !ios };
  return { platform, name, ios, quickGame: name === 'qg', honor, jd, ...faults };
}

/** The app in which the game runs. Detected at the start of builds for such apps, empty in all others. */
export const host: Host = findHost('', {});
