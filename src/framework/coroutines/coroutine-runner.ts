import { Coroutine } from './coroutine';
import { LoadWait } from './load-wait';

/** Keeps whole seconds apart from whole numbers, which count frames. */
const fraction = 1e-7;

/**
 * Resumes generators once a frame. What one yields says for how long it waits: a whole number for frames, one
 * with a fraction for seconds, a coroutine or a load for its end, anything else for the next frame.
 */
export class CoroutineRunner {
  /** Newest coroutine, the head of the list. */
  fi: Coroutine | null = null;
  /** The newest coroutine of each key. */
  _m = new Map<unknown, Coroutine>();
  /** Frame and seconds of the latest pass. */
  cF = 0;
  cT = 0;
  /** Where the pass under way goes on. */
  private next: Coroutine | null = null;

  /** A wait in seconds, from milliseconds. */
  static WFmS(ms: number): number {
    return ms * 0.001 + fraction;
  }
  /** A wait in seconds. */
  static WFS(seconds: number): number {
    return seconds + fraction;
  }

  /** The first step runs in the next pass. An earlier coroutine of the same key runs on, out of reach of `Stop`. */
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

  /** What waits for one of these waits on. */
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

  /** Harmless for one that has left the list already. */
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
