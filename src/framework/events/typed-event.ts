import { type Delegate, Delegate0, Delegate1, Delegate2, Delegate3, Delegate4 } from './receiver-delegate';

/** Event with a fixed number of arguments, owned by a single object. */
class TypedEvent<Args extends unknown[]> {
  protected constructor(readonly _d: Delegate<Args>) {}

  add(receiver: unknown, fn: (...args: Args) => unknown, extra?: unknown): void {
    this._d.add(receiver, fn, extra);
  }
  del(receiver?: unknown, fn?: (...args: Args) => unknown): void {
    this._d.del(receiver, fn);
  }
  Invoke(...args: Args): void {
    this._d.exe(...args);
  }
}

export class Event0 extends TypedEvent<[]> {
  constructor() {
    super(new Delegate0());
  }
}
export class Event1<A = unknown> extends TypedEvent<[A]> {
  constructor() {
    super(new Delegate1<A>());
  }
}
export class Event2<A = unknown, B = unknown> extends TypedEvent<[A, B]> {
  constructor() {
    super(new Delegate2<A, B>());
  }
}
export class Event3<A = unknown, B = unknown, C = unknown> extends TypedEvent<[A, B, C]> {
  constructor() {
    super(new Delegate3<A, B, C>());
  }
}
export class Event4<A = unknown, B = unknown, C = unknown, D = unknown> extends TypedEvent<[A, B, C, D]> {
  constructor() {
    super(new Delegate4<A, B, C, D>());
  }
}
