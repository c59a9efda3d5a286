// biome-ignore lint/suspicious/noExplicitAny: each event has arguments of its own.
export type Listener = (...args: any[]) => void;

type Entry = Listener | null | undefined;

interface Run {
  /** Position of the next callback. */
  next: number;
  /** Position of the first callback that was added in this run. */
  added: number;
  /** Those that had their turn in it and were removed. */
  gone: Entry[] | null;
}

/** An ordered list of callbacks; the same one may stand in it more than once. */
export class CallbackList {
  readonly list: Entry[] = [];
  /** Those under way. */
  private readonly runs: Run[] = [];

  add(fn: Entry): void {
    this.list.push(fn);
  }

  /** Removes every entry identical to `fn`. */
  remove(fn: Entry): boolean {
    const before = this.list.length;
    for (let i = before - 1; i >= 0; i--) {
      if (this.list[i] !== fn) continue;
      for (const run of this.runs) {
        if (i < run.added) run.added -= 1;
        if (i >= run.next) continue;
        run.next -= 1;
        run.gone ??= [];
        run.gone.push(this.list[i]);
      }
      this.list.splice(i, 1);
    }
    return this.list.length < before;
  }

  isEmpty(): boolean {
    return this.list.length === 0;
  }

  /**
   * A callback removed before its turn is not called. One added during the run still is, unless it has had its turn:
   * what subscribes again inside its own call would never end. Empty entries are passed over.
   */
  run(a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    const run: Run = { next: 0, added: this.list.length, gone: null };
    this.runs.push(run);
    try {
      while (run.next < this.list.length) {
        const at = run.next++;
        const fn = this.list[at];
        if (at < run.added || !(run.gone?.includes(fn) || this.list.indexOf(fn) < at)) fn?.(a, b, c, d, e);
      }
    } finally {
      this.runs.splice(this.runs.indexOf(run), 1);
    }
  }
}
