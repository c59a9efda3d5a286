import { EmptyOperations } from '../channel/empty-operations';
import * as Ad from '../index';
import { startLayer } from './test-layer';

const OPERATIONS = Object.getOwnPropertyNames(EmptyOperations.prototype).filter(
  (name) => name !== 'constructor',
);

/** Arguments for an operation's first callback, by the operation's name. */
type Answers = Record<string, unknown[]>;

/**
 * Starts the advert layer on a channel that only records calls, and calls back with `answers`. Callbacks are recorded
 * as 'fn'.
 */
export function startNoted(h: Ad.CH, answers: Answers = {}, fields: object = {}) {
  const calls: unknown[][] = [];
  class Channel extends Ad.AndroidKs {
    override get h() {
      return h;
    }
  }
  const layer = startLayer({ channel: Channel, shell: false });
  const note =
    (name: string) =>
    (...args: unknown[]) => {
      calls.push([name, ...args.map((arg) => (typeof arg === 'function' ? 'fn' : arg))]);
      const answer = args.find((arg) => typeof arg === 'function');
      if (name in answers) (answer as ((...results: unknown[]) => void) | undefined)?.(...answers[name]);
    };
  Object.assign(Ad.mainCH(), Object.fromEntries(OPERATIONS.map((name) => [name, note(name)])), fields);
  return { ...layer, calls };
}
