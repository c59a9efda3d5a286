import { CallbackList, type Listener } from './callback-list';

/** Global events, for parts of the game that don't know each other. */
export enum EventId {
  /** Progress of the start-up, 0 to 1. */
  LOAD_PROGRESS = 0,
  /** All files of the start-up preload list are loaded. */
  CB_FIRST_SI = 1,
  /** The sounds are loaded. */
  CB_SD_SI = 2,
  /** A character that walks on roads was enabled. Argument: its node. */
  CHAR_LI = 3,
  /** A character that walks on roads was disabled. Argument: its node. */
  CHAR_LO = 4,
  /** A road segment was enabled. Argument: its `RoadSegment` script. */
  ROS_LI = 5,
  /** A road segment was disabled. Argument: its `RoadSegment` script. */
  ROS_LO = 6,
}

/** Dispatches global events to the listeners of their id. */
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
