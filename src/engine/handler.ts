type Method = (...args: never[]) => unknown;

/** A call that is put off: function, receiver and leading arguments. */
export class Handler {
  constructor(
    public caller: object | null,
    public method: Method | null,
    public args: unknown[] | null = null,
    /** Done after one call; further ones do nothing. */
    public once = false,
  ) {}

  run(): unknown {
    return this.call(this.args ?? []);
  }

  /** Adds a value behind the handler's own arguments. */
  runWith(value: unknown): unknown {
    return this.call(this.args ? [...this.args, value] : [value]);
  }

  /** Forgets the receiver, so that a late call does nothing. */
  disarm(): void {
    this.caller = null;
    this.method = null;
    this.args = null;
  }

  private call(args: unknown[]): unknown {
    const { method, caller } = this;
    if (this.once) this.disarm();
    return method?.apply(caller, args as never[]);
  }
}

/** What runs at the end of something: a handler or a plain function. */
export type Done = Handler | (() => void) | null;

export function runDone(done: Done | undefined): void {
  if (typeof done === 'function') done();
  else done?.run();
}
