/** Which operations a platform's object has depends on the platform's version: all of them are optional. */
type Target = object | null | undefined;

type Operation = (...args: unknown[]) => unknown;

/** What platforms call back. */
interface Outcome {
  success?: (result: never) => void;
  fail?: (error: never) => void;
}

/** In the place of a result that a platform left out. */
export const NO_RESULT = Object.freeze({});

/** What stands under a name; nothing where reading it throws. */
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

/** Whether the platform's object, or an advert of it, has an operation. */
export const has = (target: Target, operation: string): boolean => find(target, operation) !== null;

function isPromise(value: unknown): value is Promise<unknown> {
  return typeof (value as Promise<unknown> | null | undefined)?.then === 'function';
}

const ignore = () => {};

/** Calls an operation whose failure does not matter. A missing one, or one that throws, answers nothing. */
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
 * Calls an operation that takes `success` and `fail` with its options, and lets one of them run once. Answers false,
 * and runs neither, where the platform lacks the operation.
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
    // Some platforms call back and answer with a promise too.
    if (isPromise(result)) result.then(ignore, fail);
  } catch (error) {
    // An error after the answer is one of the game's own.
    if (answered) throw error;
    fail(error);
  }
  return true;
}

/**
 * Calls an operation that answers with a promise, or at once, and `done` or `failed` after it. A missing one has failed.
 */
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
