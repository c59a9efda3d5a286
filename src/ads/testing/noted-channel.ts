import { EmptyOperations } from '../channel/empty-operations';
import * as Ad from '../index';
import { startLayer } from './test-layer';

const OPERATIONS = Object.getOwnPropertyNames(EmptyOperations.prototype).filter(
  (name) => name !== 'constructor',
);

/** Answers through the first callback that an operation gets. */
type Answers = Record<string, unknown[]>;

/**
 * Starts the layer on a platform that notes what it is asked for after the start, and does nothing but give the
 * wanted answers. Callbacks are noted as 'fn'.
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
