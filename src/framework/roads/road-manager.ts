import { removeFrom } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { Listener } from '../events/callback-list';
import { EventBus, EventId } from '../events/event-bus';

/**
 * Knows the live road segments and the characters on the roads, as both announce themselves. Every scene has one.
 */
export class RoadManager {
  /** Segments. */
  readonly _lr: object[] = [];
  /** Three lists side by side: a character, the segment under it, and whether it follows that one. */
  readonly _lchar: Node3D[] = [];
  readonly _lcr: (object | null)[] = [];
  readonly _lfixs: boolean[] = [];

  private readonly listeners = new Map<EventId, Listener>([
    [EventId.ROS_LI, (segment: object) => void this._lr.push(segment)],
    [EventId.ROS_LO, (segment: object) => void removeFrom(this._lr, segment)],
    [EventId.CHAR_LI, (character: Node3D) => this.addCharacter(character)],
    [EventId.CHAR_LO, (character: Node3D) => this.dropCharacter(character)],
  ]);

  constructor() {
    for (const [id, listener] of this.listeners) EventBus.AddListener(id, listener);
  }

  /** Lets a character go its own way for a while. */
  pause(character: Node3D): void {
    this.setFollowing(character, false);
  }
  recover(character: Node3D): void {
    this.setFollowing(character, true);
  }

  destroy(): void {
    for (const [id, listener] of this.listeners) EventBus.RemoveListener(id, listener);
    for (const list of [this._lr, this._lchar, this._lcr, this._lfixs]) list.length = 0;
  }

  private addCharacter(character: Node3D): void {
    this._lchar.push(character);
    this._lcr.push(null);
    this._lfixs.push(true);
  }

  private dropCharacter(character: Node3D): void {
    const at = this._lchar.indexOf(character);
    if (at < 0) return;
    for (const list of [this._lchar, this._lcr, this._lfixs]) list.splice(at, 1);
  }

  private setFollowing(character: Node3D, on: boolean): void {
    const at = this._lchar.indexOf(character);
    if (at >= 0) this._lfixs[at] = on;
  }
}
