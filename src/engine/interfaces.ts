/**
 * The contract between the scripts: what the engine layer offers and what everything above is written against.
 * Times in code are milliseconds, angles degrees, colours 0 to 1. Space is right-handed with y up.
 */
// ---------------------------------------------------------------- time

/** Engine time and timers. A callback may add, clear and restart timers, its own too. */
export interface Clock {
  /** Milliseconds that never go back, stamped at the start of the frame. */
  readonly now: number;
  /** Milliseconds since the last frame, without the time while the page was hidden; at most 100. */
  readonly delta: number;
  /** Whole number, one more every frame, at least 1 in the first. */
  readonly frame: number;
  /** 0 stops collisions and scene time. */
  scale: number;
  /** The same time as `now` at the moment of the call; tests replace it. */
  wallClock(): number;
  /** Epoch milliseconds by the device's own clock, for dates: the player may set it. Tests replace it. */
  date(): number;
  everyFrame(owner: object, fn: () => void): void;
  /** At most one call a frame, however short the interval. */
  every(ms: number, owner: object, fn: () => void): void;
  /** Replaces an earlier registration of the same owner and function, unless `keepEarlier` is set. */
  once(ms: number, owner: object, fn: () => void, keepEarlier?: boolean): void;
  nextFrame(owner: object, fn: () => void): void;
  /** At the end of this frame's update, before drawing; entries added there still run in the same pass. */
  later(owner: object, fn: () => void): void;
  clear(owner: object, fn: () => void): void;
  clearAll(owner: object): void;
}

/** Ease curve in the classic form: elapsed time, start value, change, duration. */
export type Ease = (time: number, start: number, change: number, duration: number) => number;

// ---------------------------------------------------------------- resources

export type LoadType =
  | 'text'
  | 'json'
  | 'arraybuffer'
  | 'image'
  | 'atlas'
  | 'sound'
  | 'hierarchy'
  | 'scene'
  | 'material'
  | 'texture'
  | 'prefab'
  | 'pack'
  | 'package';

export interface Loader {
  /** Makes engine resources (node trees, scenes, materials, textures); a failed one arrives as null. */
  create(
    url: string | string[],
    done: (made: unknown) => void,
    progress?: (part: number) => void,
    type?: LoadType,
  ): void;
  /** Loads content; `done` gets null on failure and may run inside the call when the content is cached. */
  load(
    url: string | string[],
    done: (content: unknown | null) => void,
    progress?: (part: number) => void,
    type?: LoadType,
  ): void;
  get(url: string): unknown | undefined;
  /** Kept by reference, never copied: a later load of the url yields this very value. */
  put(url: string, value: unknown): void;
  forget(url: string): void;
  lock(url: string, on: boolean): void;
  dropUnused(): void;
  /** Number of loads under way at once. */
  parallel: number;
  /** Milliseconds a frame that finished loads may take; no time-out. */
  frameBudget: number;
}

/** Key-value storage of the player's device; values are JSON. Unreadable text counts as absent. */
export interface Storage {
  read(key: string): unknown | null;
  /** False when the device refuses to write. */
  write(key: string, value: unknown): boolean;
  remove(key: string): void;
}

export interface Sounds {
  /** A missing url is harmless; `times` 0 repeats for ever. */
  play(url: string | null, times?: number): void;
  music(url: string | null): void;
  stop(url: string | null): void;
  stopMusic(): void;
  /** Heard when neither the overall mute nor the own one is set. */
  muted: boolean;
  soundMuted: boolean;
  musicMuted: boolean;
  soundVolume: number;
  musicVolume: number;
}

/** Classes by the text names that content files carry. */
export interface ClassRegistry {
  register(name: string, type: abstract new (...args: never[]) => object): void;
  find(name: string): (abstract new (...args: never[]) => object) | undefined;
}

// ---------------------------------------------------------------- the phone app around the game

export interface ShellBridge {
  exec(
    success: ((reply: unknown) => void) | undefined,
    failure: ((error: unknown) => void) | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
}

declare global {
  interface Window {
    JSBridge?: ShellBridge;
  }
}
