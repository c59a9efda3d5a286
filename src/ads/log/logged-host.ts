import { call } from '../channel/host-calls';
import { describe } from './log-text';

type Note = (key: string, value: unknown) => void;
type Operation = (...args: unknown[]) => unknown;

interface Notes {
  error: Note;
  warn: Note;
}

/** Fails all the time, on phones that cannot, and matters to nobody. */
const UNHEARD = 'vibrateShort';
/** Gets the player's id, without a name that would tell it as one. */
const NAMES_PLAYER = 'uploadUserEvent';

const isRecord = (value: unknown): value is { fail?: unknown } =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** Stands in for a platform's object: does what that does, and notes every call that fails. */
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
      // Platforms look for the game's answers on their own object.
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

/** A call that throws answers nothing. */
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

/** Options with a `fail` that is noted before the caller's own hears it. */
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
