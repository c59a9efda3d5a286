export interface Listener {
  owner: object | null;
  fn: (arg: never) => void;
  once: boolean;
}

/** Named events. Listeners are called synchronously, in order of registration. */
export class EventDispatcher {
  private readonly listeners = new Map<string, Listener[]>();

  on(type: string, owner: object | null, fn: (arg: never) => void): void {
    this.add(type, { owner, fn, once: false });
  }

  once(type: string, owner: object | null, fn: (arg: never) => void): void {
    this.add(type, { owner, fn, once: true });
  }

  off(type: string, owner: object | null, fn: (arg: never) => void): void {
    this.keep(type, (listener) => listener.owner !== owner || listener.fn !== fn);
  }

  offAll(type?: string): void {
    if (type === undefined) this.listeners.clear();
    else this.listeners.delete(type);
  }

  offOwner(owner: object): void {
    for (const type of [...this.listeners.keys()]) this.keep(type, (listener) => listener.owner !== owner);
  }

  has(type: string): boolean {
    return this.listeners.has(type);
  }

  /** Calls an event's listeners; false if there are none. Listeners added meanwhile wait for the next event. */
  fire(type: string, arg?: unknown): boolean {
    const heard = this.listeners.get(type);
    if (!heard) return false;
    for (const listener of heard) {
      const current = this.listeners.get(type);
      if (!current?.includes(listener)) continue;
      if (listener.once) this.keep(type, (other) => other !== listener);
      listener.fn.call(listener.owner, arg as never);
    }
    return true;
  }

  protected add(type: string, listener: Listener): void {
    // Makes a new list, since `fire` may be iterating over the old one.
    this.listeners.set(type, [...(this.listeners.get(type) ?? []), listener]);
  }

  private keep(type: string, test: (listener: Listener) => boolean): void {
    const left = (this.listeners.get(type) ?? []).filter(test);
    if (left.length > 0) this.listeners.set(type, left);
    else this.listeners.delete(type);
  }
}
