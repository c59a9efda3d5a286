/** Function that replaces an operation of a platform's API. */
export type Reaction = (...args: never[]) => unknown;

interface Outcome {
  success?: (result: unknown) => void;
  fail?: (error: unknown) => void;
}

/** Operation that succeeds: calls `success` and returns a resolved promise. */
export const succeed =
  (result: unknown = {}): Reaction =>
  (options?: Outcome) => {
    options?.success?.(result);
    return Promise.resolve(result);
  };

/** Operation that fails: calls `fail` and returns a rejected promise. */
export const refuse =
  (error: unknown = { errCode: 1, errMsg: 'refused' }): Reaction =>
  (options?: Outcome) => {
    options?.fail?.(error);
    const refused = Promise.reject(error);
    // Callers that pass `fail` don't handle the promise's rejection.
    if (options?.fail) refused.catch(() => {});
    return refused;
  };

/** Lets the callbacks of resolved promises run. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 10; turn++) await Promise.resolve();
}

const MAKER = /^create|Manager$|^getOpenDataContext$/;
const LISTENER = /^(on|off)([A-Z]\w*)$/;
const PLAYED = /^(load|show|hide)$/;

/**
 * Fake API object of a platform, also used for the adverts and managers that it creates. Every operation exists, and
 * its calls are recorded. By default `load`, `show` and `hide` succeed, listeners wait for `fire`, and all others
 * return undefined.
 *
 * `reactions` replaces operations by name. Values that aren't functions become plain members; undefined removes the
 * operation.
 */
export class FakeHost {
  /** The object to pass to a channel. */
  readonly object: object;
  readonly calls: { operation: string; args: unknown[] }[] = [];
  /** Adverts and managers, in the order of their creation. */
  readonly made: FakeHost[] = [];
  private readonly listeners: Record<string, Reaction[]> = {};

  constructor(
    private readonly reactions: Record<string, unknown> = {},
    /** Implementation of all operations that `reactions` doesn't name. */
    private readonly others?: Reaction,
    /** Name of the operation that created this object. */
    readonly maker = '',
  ) {
    const members: Record<string, unknown> = { style: {} };
    this.object = new Proxy(members, {
      get: (_, name) => {
        // With a member `then`, the object would be taken for a promise.
        if (typeof name === 'symbol' || name === 'then') return undefined;
        if (name in members) return members[name];
        const fixed = name in reactions && typeof reactions[name] !== 'function';
        members[name] = fixed ? reactions[name] : (...args: unknown[]) => this.answer(name, args);
        return members[name];
      },
    });
  }

  argsOf(operation: string): unknown[][] {
    return this.calls.filter((each) => each.operation === operation).map(({ args }) => args);
  }

  /** The last advert or manager that the operation `maker` created. */
  last(maker: string): FakeHost {
    return this.made.filter((each) => each.maker === maker).at(-1)!;
  }

  /** Runs the listeners that were registered with `on` + `event`. */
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

  /**
   * Adds `listener` if `kind` is "on", otherwise removes it. Without `listener`, removes all listeners of the event, as
   * the real platforms do.
   */
  private listen(kind: string, event: string, listener?: Reaction): void {
    const heard = this.listeners[event] ?? [];
    if (kind === 'on') this.listeners[event] = [...heard, listener!];
    else this.listeners[event] = listener ? heard.filter((each) => each !== listener) : [];
  }
}
