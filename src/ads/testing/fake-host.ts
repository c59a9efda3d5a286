/** How an operation of a platform answers: gets its arguments, gives its result. */
export type Reaction = (...args: never[]) => unknown;

interface Outcome {
  success?: (result: unknown) => void;
  fail?: (error: unknown) => void;
}

/** Answers through the options' `success`, and a promise with the same. */
export const succeed =
  (result: unknown = {}): Reaction =>
  (options?: Outcome) => {
    options?.success?.(result);
    return Promise.resolve(result);
  };

/** Answers through the options' `fail`, and a refused promise. */
export const refuse =
  (error: unknown = { errCode: 1, errMsg: 'refused' }): Reaction =>
  (options?: Outcome) => {
    options?.fail?.(error);
    const refused = Promise.reject(error);
    // Platforms that know `fail` expect nobody to look at the promise.
    if (options?.fail) refused.catch(() => {});
    return refused;
  };

/** Lets the platform's promises tell their ends. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 10; turn++) await Promise.resolve();
}

const MAKER = /^create|Manager$|^getOpenDataContext$/;
const LISTENER = /^(on|off)([A-Z]\w*)$/;
const PLAYED = /^(load|show|hide)$/;

/**
 * Stands in for a platform's object, and for the adverts and managers that it makes: every operation exists and is
 * noted. Unless `reactions` says otherwise, `load`, `show` and `hide` succeed, listeners wait for `fire`, and all
 * others answer nothing. A reaction that is no function is a plain member; undefined takes an operation away.
 */
export class FakeHost {
  /** What a channel is handed. */
  readonly object: object;
  readonly calls: { operation: string; args: unknown[] }[] = [];
  /** Adverts and managers in the order in which they were made. */
  readonly made: FakeHost[] = [];
  private readonly listeners: Record<string, Reaction[]> = {};

  constructor(
    private readonly reactions: Record<string, unknown> = {},
    /** Answers for all that `reactions` does not name. */
    private readonly others?: Reaction,
    /** The operation that made it. */
    readonly maker = '',
  ) {
    const members: Record<string, unknown> = { style: {} };
    this.object = new Proxy(members, {
      get: (_, name) => {
        // A platform's object is no promise.
        if (typeof name === 'symbol' || name === 'then') return undefined;
        if (name in members) return members[name];
        const fixed = name in reactions && typeof reactions[name] !== 'function';
        members[name] = fixed ? reactions[name] : (...args: unknown[]) => this.answer(name, args);
        return members[name];
      },
    });
  }

  /** Arguments of every call of an operation. */
  argsOf(operation: string): unknown[][] {
    return this.calls.filter((each) => each.operation === operation).map(({ args }) => args);
  }

  /** The last advert or manager that an operation made. */
  last(maker: string): FakeHost {
    return this.made.filter((each) => each.maker === maker).at(-1)!;
  }

  /** Runs the listeners that `on` + event registered. */
  fire(event: string, ...args: unknown[]): void {
    for (const listener of [...(this.listeners[event] ?? [])]) listener(...(args as never[]));
  }

  private answer(operation: string, args: unknown[]): unknown {
    this.calls.push({ operation, args });
    const reaction = this.reactions[operation] as Reaction | undefined;
    if (reaction) return reaction(...(args as never[]));
    const [, kind, event] = LISTENER.exec(operation) ?? [];
    if (kind) return this.listen(kind, event, args[0] as Reaction | undefined);
    if (MAKER.test(operation)) {
      const made = new FakeHost(this.reactions, this.others, operation);
      this.made.push(made);
      return made.object;
    }
    if (this.others) return this.others(...(args as never[]));
    return PLAYED.test(operation) ? Promise.resolve() : undefined;
  }

  /** Taking off without naming a listener takes off all, as on the platforms. */
  private listen(kind: string, event: string, listener?: Reaction): void {
    const heard = this.listeners[event] ?? [];
    if (kind === 'on') this.listeners[event] = [...heard, listener!];
    else this.listeners[event] = listener ? heard.filter((each) => each !== listener) : [];
  }
}
