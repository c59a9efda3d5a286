/** A function call stored as data. */
export interface CallRecord {
  func: (...args: never[]) => unknown;
  caller?: object | null;
  args?: unknown[] | null;
}

export type ActionValue = CallRecord | (() => unknown) | boolean | null | undefined;

/** Runs actions: functions, function calls stored as data, or plain booleans. */
export class ActionRunner {
  /** Runs an action and returns its result; for a boolean, the boolean itself. */
  static exe(action: ActionValue): unknown {
    if (action === null || action === undefined) return undefined;
    if (typeof action === 'function') return action();
    return typeof action === 'boolean' ? action : this.exeIFunc(action);
  }

  /** Calls the record's function with `extra` first, then the record's own arguments. */
  static exeIFunc(record: CallRecord | null | undefined, ...extra: unknown[]): unknown {
    if (!record) return undefined;
    return record.func.apply(record.caller ?? null, [...extra, ...(record.args ?? [])] as never[]);
  }

  /** Runs functions one after another as a promise chain; each gets the previous result. */
  static Ps(list: ((value: unknown) => unknown)[]): Promise<unknown> {
    return list.reduce<Promise<unknown>>((before, next) => before.then(next), Promise.resolve());
  }
}
