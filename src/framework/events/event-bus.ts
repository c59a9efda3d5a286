import { CallbackList, type Listener } from './callback-list';

/** Announcements between parts of the game that do not know each other. */
export enum EventId {
  /** Start-up progress, 0 to 1. */
  LOAD_PROGRESS = 0,
  /** The whole start-up preload list is there. */
  CB_FIRST_SI = 1,
  /** The sounds are there. */
  CB_SD_SI = 2,
  /** A character on the roads came (with its node) or went. */
  CHAR_LI = 3,
  CHAR_LO = 4,
  /** A road segment came (with its script) or went. */
  ROS_LI = 5,
  ROS_LO = 6,
}

/** One delegate for each event id that has listeners. */
export class EventBus {
  static readonly _m = new Map<number, CallbackList>();

  static AddListener(id: number, fn: Listener): void {
    this.OnListenerAdding(id);
    this._m.get(id)!.add(fn);
  }

  static RemoveListener(id: number, fn: Listener): void {
    this._m.get(id)?.remove(fn);
    this.OnListenerRemoved(id);
  }

  static BroadCast(id: number, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    this._m.get(id)?.run(a, b, c, d, e);
  }

  static OnListenerAdding(id: number): void {
    if (!this._m.has(id)) this._m.set(id, new CallbackList());
  }

  static OnListenerRemoved(id: number): void {
    if (this._m.get(id)?.isEmpty()) this._m.delete(id);
  }
}
