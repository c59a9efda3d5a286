/** Debugging tool, the property `D` of the framework's global object `W`. Released games have none. */
interface Watcher {
  /** Duration of the last frame in ms. */
  _cost: number;
  /** Called after each frame. */
  _UP(): void;
  /** Called for each requested file that had already been preloaded. */
  WSRes?(event: '_endLoad', url: string): void;
}

export const watcher = (): Watcher | undefined => (globalThis as { W?: { D?: Watcher } }).W?.D;
