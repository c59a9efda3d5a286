import { Coroutine } from './coroutine';
import { LoadWait } from './load-wait';

/** Added to times in seconds: whole numbers would count as frames. */
const fraction = 1e-7;

/**
 * Runs generators as coroutines. What a coroutine yields decides how long it waits:
 * - a whole number: that many frames
 * - any other number: that many seconds
 * - a `Coroutine` or `LoadWait`: until it has finished
 * - anything else: until the next frame
 */
export class CoroutineRunner {
  /** Newest coroutine, the head of the linked list. */
  fi: Coroutine | null = null;
  /** The newest coroutine of each key. */
  _m = new Map<unknown, Coroutine>();
  /** Frame number and time in seconds of the latest `UpdateAll`. */
  cF = 0;
  cT = 0;
  /** Next coroutine to check in the current `UpdateAll`. */
  private next: Coroutine | null = null;

  /** Value that a coroutine yields to wait for `ms` milliseconds. */
  static WFmS(ms: number): number {
    return ms * 0.001 + fraction;
  }
  /** Value that a coroutine yields to wait for `seconds`. */
  static WFS(seconds: number): number {
    return seconds + fraction;
  }

  /**
   * Adds a coroutine, which first runs in the next `UpdateAll`. An older one with the same key keeps running, but
   * `Stop` can't reach it any more.
   */
  Start(generator: Iterator<unknown> | null, key?: unknown): Coroutine | undefined {
    if (!generator) return undefined;
    const made = new Coroutine(generator, key ?? generator);
    made.lN = this.fi;
    if (this.fi) this.fi.lP = made;
    this.fi = made;
    this._m.set(made.key, made);
    return made;
  }

  Stop(key: unknown): void {
    const found = this._m.get(key);
    if (found) this.end(found);
  }

  /** Removes all coroutines without marking them as finished: a coroutine elsewhere that awaits one never resumes. */
  StopAll(): void {
    this.fi = null;
    this.next = null;
    this._m.clear();
  }

  Has(): boolean {
    return this.fi !== null;
  }

  UpdateAll(frame: number, seconds: number): void {
    this.cF = frame;
    this.cT = seconds;
    for (let node = this.fi; node; node = this.next) {
      this.next = node.lN;
      if (this.isDue(node)) this.resume(node);
    }
  }

  private isDue(node: Coroutine): boolean {
    if (node.wF !== -1) return this.cF >= node.wF;
    if (node.wT !== -1) return this.cT >= node.wT;
    if (node.wO) return node.wO.finished;
    return node.wC ? node.wC.fd : true;
  }

  private resume(node: Coroutine): void {
    node.wF = -1;
    node.wT = -1;
    node.wO = null;
    node.wC = null;
    const { done, value } = node.fi.next();
    if (done) {
      this.end(node);
      return;
    }
    const wait = value ?? 1;
    if (typeof wait === 'number') {
      if (Number.isInteger(wait)) node.wF = this.cF + wait;
      else node.wT = this.cT + wait;
    } else if (wait instanceof Coroutine) node.wC = wait;
    else if (wait instanceof LoadWait) node.wO = wait;
  }

  /** Removes a coroutine from the list; does no harm if it was removed before. */
  private end(node: Coroutine): void {
    node.fd = true;
    if (this._m.get(node.key) === node) this._m.delete(node.key);
    if (this.next === node) this.next = node.lN;
    if (this.fi === node) this.fi = node.lN;
    if (node.lP) node.lP.lN = node.lN;
    if (node.lN) node.lN.lP = node.lP;
    node.lP = null;
    node.lN = null;
  }
}
