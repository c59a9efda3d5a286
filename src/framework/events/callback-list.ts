// biome-ignore lint/suspicious/noExplicitAny: each event has arguments of its own.
export type Listener = (...args: any[]) => void;

type Entry = Listener | null | undefined;

interface Run {
  /** Index of the next callback to call. */
  next: number;
  /** Index of the first callback that was added during this run. */
  added: number;
  /** Callbacks that were removed after this run had called them. */
  gone: Entry[] | null;
}

/** Ordered list of callbacks, which may contain the same one several times. */
export class CallbackList {
  readonly list: Entry[] = [];
  /** Runs in progress; several if a callback calls `run` again. */
  private readonly runs: Run[] = [];

  add(fn: Entry): void {
    this.list.push(fn);
  }

  /** Removes all entries of this callback. True if there were any. */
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
   * Calls all callbacks in order, including those added meanwhile; those removed before their turn are skipped. A
   * callback that adds itself again isn't called a second time: the run would never end.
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
