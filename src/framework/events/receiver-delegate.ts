type Listener = (...args: never[]) => unknown;

interface Entry {
  fn: Listener;
  /** Data stored with the listener but never passed to it. */
  extra: unknown;
  removed: boolean;
}

/**
 * List of listeners, each with a receiver, which is `this` in the listener. Listeners are called by receiver, in the
 * order in which the receivers were first added.
 */
export class Delegate<Args extends unknown[]> {
  _ = new Map<unknown, Entry[]>();
  /** Receivers that have had their turn, for each running `exe`: a listener may call `exe` again. */
  private readonly turns: Set<unknown>[] = [];
  private depth = 0;

  /** `arity`: number of arguments that listeners get; `exe` drops further ones. */
  protected constructor(private readonly arity: number) {}

  /** Adds a listener. If it is added twice, it is called twice. */
  add(receiver: unknown, fn: (...args: Args) => unknown, extra?: unknown): void {
    const entries = this._.get(receiver);
    const entry = { fn: fn as Listener, extra, removed: false };
    if (entries) entries.push(entry);
    else this._.set(receiver, [entry]);
  }

  /** Removes a listener; without `fn` all listeners of the receiver, without `receiver` all listeners. */
  del(receiver?: unknown, fn?: (...args: Args) => unknown): void {
    if (!receiver) {
      for (const entries of this._.values()) for (const entry of entries) entry.removed = true;
      this._.clear();
      return;
    }
    const entries = this._.get(receiver);
    if (!entries) return;
    for (const entry of entries) if (!fn || entry.fn === fn) entry.removed = true;
    if (!fn) this._.delete(receiver);
    else
      this._.set(
        receiver,
        entries.filter((entry) => !entry.removed),
      );
  }

  /**
   * Calls all listeners and returns the result of the last one. Listeners removed meanwhile are skipped; new ones are
   * called unless their receiver has had its turn.
   */
  exe(...args: Args): unknown {
    args.length = Math.min(args.length, this.arity);
    this.turns[this.depth] ??= new Set();
    const done = this.turns[this.depth++];
    let result: unknown;
    try {
      for (const [receiver, entries] of this._) {
        if (done.has(receiver)) continue;
        done.add(receiver);
        const count = entries.length;
        for (let i = 0; i < count; i++) {
          if (!entries[i].removed) result = entries[i].fn.apply(receiver, args as unknown[] as never[]);
        }
      }
    } finally {
      done.clear();
      this.depth -= 1;
    }
    return result;
  }

  static delFrom(receiver: unknown, from: { del(receiver: unknown): void }): void {
    from.del(receiver);
  }
}

export class Delegate0 extends Delegate<[]> {
  constructor() {
    super(0);
  }
}
export class Delegate1<A = unknown> extends Delegate<[A]> {
  constructor() {
    super(1);
  }
}
export class Delegate2<A = unknown, B = unknown> extends Delegate<[A, B]> {
  constructor() {
    super(2);
  }
}
export class Delegate3<A = unknown, B = unknown, C = unknown> extends Delegate<[A, B, C]> {
  constructor() {
    super(3);
  }
}
export class Delegate4<A = unknown, B = unknown, C = unknown, D = unknown> extends Delegate<[A, B, C, D]> {
  constructor() {
    super(4);
  }
}
