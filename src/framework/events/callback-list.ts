// biome-ignore lint/suspicious/noExplicitAny: each event has arguments of its own.
export type Listener = (...args: any[]) => void;

/** An ordered list of callbacks; the same one may stand in it more than once. */
export class CallbackList {
  readonly list: Listener[] = [];
  /** Position of the next callback of each run under way. */
  private readonly runs: { next: number }[] = [];

  add(fn: Listener): void {
    this.list.push(fn);
  }

  /** Removes every entry identical to `fn`. */
  remove(fn: Listener | null | undefined): boolean {
    const before = this.list.length;
    for (let i = before - 1; i >= 0; i--) {
      if (this.list[i] !== fn) continue;
      this.list.splice(i, 1);
      for (const run of this.runs) if (i < run.next) run.next -= 1;
    }
    return this.list.length < before;
  }

  isEmpty(): boolean {
    return this.list.length === 0;
  }

  /** A callback removed before its turn is not called; one added during the run still is. */
  run(a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    const run = { next: 0 };
    this.runs.push(run);
    try {
      while (run.next < this.list.length) this.list[run.next++]?.(a, b, c, d, e);
    } finally {
      this.runs.splice(this.runs.indexOf(run), 1);
    }
  }
}
