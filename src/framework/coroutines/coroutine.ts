import type { LoadWait } from './load-wait';

/** One running coroutine. Another one that yields it waits for its end. */
export class Coroutine {
  /** Neighbours in the runner's list, newest first. */
  lP: Coroutine | null = null;
  lN: Coroutine | null = null;
  /** Ended by itself or stopped by its key. */
  fd = false;
  /** What it waits for: a frame, a time in seconds, another coroutine, a load. */
  wF = -1;
  wT = -1;
  wC: Coroutine | null = null;
  wO: LoadWait | null = null;

  constructor(
    readonly fi: Iterator<unknown>,
    readonly key: unknown,
  ) {}
}
