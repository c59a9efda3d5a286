/** A tool that somebody has hung on the framework's global to watch the game; a released game has none. */
interface Watcher {
  /** What the last frame took, in ms. */
  _cost: number;
  /** After each frame. */
  _UP(): void;
  /** For each file that was there before it was asked for. */
  WSRes?(event: '_endLoad', url: string): void;
}

export const watcher = (): Watcher | undefined => (globalThis as { W?: { D?: Watcher } }).W?.D;
