/** A call written down as data. */
export interface CallRecord {
  func: (...args: never[]) => unknown;
  caller?: object | null;
  args?: unknown[] | null;
}

export type ActionValue = CallRecord | (() => unknown) | boolean | null | undefined;

/** Runs actions that are given as values. */
export class ActionRunner {
  /** A boolean is its own result. */
  static exe(action: ActionValue): unknown {
    if (action === null || action === undefined) return undefined;
    if (typeof action === 'function') return action();
    return typeof action === 'boolean' ? action : this.exeIFunc(action);
  }

  /** Further arguments stand before those of the record. */
  static exeIFunc(record: CallRecord | null | undefined, ...extra: unknown[]): unknown {
    if (!record) return undefined;
    return record.func.apply(record.caller ?? null, [...extra, ...(record.args ?? [])] as never[]);
  }

  /** Chains promise continuations, each behind the one before it. */
  static Ps(list: ((value: unknown) => unknown)[]): Promise<unknown> {
    return list.reduce<Promise<unknown>>((before, next) => before.then(next), Promise.resolve());
  }
}
