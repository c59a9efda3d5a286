import type { LoadWait } from './load-wait';

/** A running coroutine. Another coroutine can yield it to wait for its end. */
export class Coroutine {
  /** Previous (newer) and next (older) coroutine in the runner's list. */
  lP: Coroutine | null = null;
  lN: Coroutine | null = null;
  /** True once the generator has ended or was stopped by its key. */
  fd = false;
  /** What the coroutine waits for: frame, time in seconds, coroutine or load. Unused fields are -1 or null. */
  wF = -1;
  wT = -1;
  wC: Coroutine | null = null;
  wO: LoadWait | null = null;

  constructor(
    readonly fi: Iterator<unknown>,
    readonly key: unknown,
  ) {}
}
