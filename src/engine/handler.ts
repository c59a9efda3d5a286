type Method = (...args: never[]) => unknown;

/** Function to call later, with its `this` value and its first arguments. */
export class Handler {
  constructor(
    public caller: object | null,
    public method: Method | null,
    public args: unknown[] | null = null,
    /** If true, only the first call runs the function. */
    public once = false,
  ) {}

  run(): unknown {
    return this.call(this.args ?? []);
  }

  /** Runs the function with an additional last argument. */
  runWith(value: unknown): unknown {
    return this.call(this.args ? [...this.args, value] : [value]);
  }

  /** Clears the function, so that later calls do nothing. */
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

/** Completion callback: a handler or a plain function. */
export type Done = Handler | (() => void) | null;

export function runDone(done: Done | undefined): void {
  if (typeof done === 'function') done();
  else done?.run();
}
