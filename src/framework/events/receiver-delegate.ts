type Listener = (...args: never[]) => unknown;

interface Entry {
  fn: Listener;
  /** Kept with the listener, never passed to it. */
  extra: unknown;
  removed: boolean;
}

/** Calls listeners receiver by receiver, in the order in which each receiver first came. */
export class Delegate<Args extends unknown[]> {
  _ = new Map<unknown, Entry[]>();
  /** Receivers that have had their turn, for each call under way within another; kept for the next call. */
  private readonly turns: Set<unknown>[] = [];
  private depth = 0;

  /** Listeners get this many of the values, however many come. */
  protected constructor(private readonly arity: number) {}

  /** The same listener added twice is called twice. */
  add(receiver: unknown, fn: (...args: Args) => unknown, extra?: unknown): void {
    const entries = this._.get(receiver);
    const entry = { fn: fn as Listener, extra, removed: false };
    if (entries) entries.push(entry);
    else this._.set(receiver, [entry]);
  }

  /** Without a listener all of the receiver go, without a receiver all there are. */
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
   * Answers what the last listener returned. A listener may add and remove others: removed ones are not called
   * any more; new ones are, unless their receiver has had its turn.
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
