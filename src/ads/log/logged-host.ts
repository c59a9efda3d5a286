import { call } from '../channel/host-calls';
import { describe } from './log-text';

type Note = (key: string, value: unknown) => void;
type Operation = (...args: unknown[]) => unknown;

interface Notes {
  error: Note;
  warn: Note;
}

/** Operation whose failures aren't logged: it fails on every phone that can't vibrate. */
const UNHEARD = 'vibrateShort';
/** Operation whose arguments aren't logged, because they contain the player's id. */
const NAMES_PLAYER = 'uploadUserEvent';

const isRecord = (value: unknown): value is { fail?: unknown } =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** Wraps a platform's API object: passes every call on, and logs those that fail. */
export function loggedHost(host: object, notes: Notes): object {
  const operations = new Map<string | symbol, Operation>();
  return new Proxy(
    {},
    {
      has: (_, name) => name in host,
      ownKeys: () => Reflect.ownKeys(host),
      getOwnPropertyDescriptor(_, name) {
        const member = Reflect.getOwnPropertyDescriptor(host, name);
        return member && { ...member, configurable: true };
      },
      // Set the game's callbacks on the platform's own object: the platform looks for them there, not on this wrapper.
      set: (_, name, value) => Reflect.set(host, name, value),
      get(_, name) {
        const member: unknown = Reflect.get(host, name);
        if (typeof member !== 'function') return member;
        const known = operations.get(name) ?? logged(host, String(name), member as Operation, notes);
        operations.set(name, known);
        return known;
      },
    },
  );
}

/** Wraps an operation to log its failures. If the operation throws, the wrapper returns undefined. */
function logged(host: object, name: string, operation: Operation, notes: Notes): Operation {
  return (...args) => {
    const note = (error: unknown) => {
      const told = typeof error === 'object' && error !== null ? describe(error) : { error };
      notes.error(`ch.${name}`, { ...told, args: name === NAMES_PLAYER ? [] : args });
    };
    const heard = name === UNHEARD ? args : args.map((arg) => hearFailure(arg, name, args, notes));
    try {
      const result = operation.apply(host, heard);
      call(result as object, 'catch', note);
      return result;
    } catch (error) {
      note(error);
      return undefined;
    }
  };
}

/** Copies the options with a new `fail` callback, which logs the failure and then calls the original one. */
function hearFailure(options: unknown, name: string, args: unknown[], notes: Notes): unknown {
  if (!isRecord(options)) return options;
  const { fail } = options;
  if (fail !== undefined && typeof fail !== 'function') return options;
  const { stack } = new Error();
  return {
    ...options,
    fail(...reason: unknown[]) {
      notes.warn(`ch.${name}.fail`, { args, reason, stack });
      return fail?.(...reason);
    },
  };
}
