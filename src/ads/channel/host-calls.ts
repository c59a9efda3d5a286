/** API object of a platform. Its operations depend on the platform's version, so any of them may be missing. */
type Target = object | null | undefined;

type Operation = (...args: unknown[]) => unknown;

/** Callbacks that platforms take among an operation's options. */
interface Outcome {
  success?: (result: never) => void;
  fail?: (error: never) => void;
}

/** Result that callbacks get if the platform provides none. */
export const NO_RESULT = Object.freeze({});

/** Reads a member of a platform's object; null if it is missing or reading it throws. */
export function read<Member>(target: Target, name: string): Member | null {
  try {
    return (target && Reflect.get(target, name)) ?? null;
  } catch {
    return null;
  }
}

function find(target: Target, operation: string): Operation | null {
  const found = read<Operation>(target, operation);
  return typeof found === 'function' ? found.bind(target) : null;
}

/** Whether a platform's object, or one of its adverts, has this operation. */
export const has = (target: Target, operation: string): boolean => find(target, operation) !== null;

function isPromise(value: unknown): value is Promise<unknown> {
  return typeof (value as Promise<unknown> | null | undefined)?.then === 'function';
}

const ignore = () => {};

/** Calls an operation of a platform, ignoring errors. Returns undefined if the operation is missing or throws. */
export function call<Result = unknown>(
  target: Target,
  operation: string,
  ...args: unknown[]
): Result | undefined {
  try {
    const result = find(target, operation)?.(...args);
    if (isPromise(result)) result.then(ignore, ignore);
    return result as Result;
  } catch {
    return undefined;
  }
}

/**
 * Calls an operation with `success` and `fail` callbacks in its options; only one of the two runs, and only once.
 * Returns false, without running either, if the platform lacks the operation.
 */
export function ask(target: Target, operation: string, options: Outcome & Record<string, unknown>): boolean {
  const found = find(target, operation);
  if (!found) return false;
  let answered = false;
  const once = (then?: (result: never) => void) => (result: unknown) => {
    if (answered) return;
    answered = true;
    then?.((result ?? NO_RESULT) as never);
  };
  const [success, fail] = [once(options.success), once(options.fail)];
  try {
    const result = found({ ...options, success, fail });
    // Some platforms call back and also return a promise.
    if (isPromise(result)) result.then(ignore, fail);
  } catch (error) {
    // If a callback has run already, the error comes from the game's code in that callback, not from the platform.
    if (answered) throw error;
    fail(error);
  }
  return true;
}

/** Calls an operation that returns a result or a promise, then `done`, or `failed` if that fails or is missing. */
export function run(
  target: Target,
  operation: string,
  done: (result?: unknown) => void = ignore,
  failed: (error?: unknown) => void = ignore,
  ...args: unknown[]
): void {
  let result: unknown;
  try {
    const found = find(target, operation);
    if (!found) throw new Error(`${operation} is missing`);
    result = found(...args);
  } catch (error) {
    failed(error);
    return;
  }
  if (isPromise(result)) result.then(done, failed);
  else done(result);
}
