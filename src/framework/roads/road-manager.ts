import { type Quat, removeFrom, type Vec3 } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { Listener } from '../events/callback-list';
import { EventBus, EventId } from '../events/event-bus';
import type { RoadPlace } from './road-place';
import { RoadSegment } from './road-segment';

/**
 * Keeps the active road segments, and which segment each character is on. Segments and characters announce themselves
 * by events. Every scene has one manager.
 */
export class RoadManager {
  /** Active road segments. */
  readonly _lr: RoadSegment[] = [];
  /** Parallel lists: the characters, the road segment under each (or null), and whether each follows its segment. */
  readonly _lchar: Node3D[] = [];
  readonly _lcr: (RoadSegment | null)[] = [];
  readonly _lfixs: boolean[] = [];

  // Event listeners: segment enabled, segment disabled, character enabled, character disabled.
  readonly _rli = (segment: RoadSegment) => void this._lr.push(segment);
  readonly _rlo = (segment: RoadSegment) => void removeFrom(this._lr, segment);
  readonly _cli = (character: Node3D) => {
    this._lchar.push(character);
    this._lcr.push(null);
    this._lfixs.push(true);
  };
  readonly _clo = (character: Node3D) => {
    const at = this._lchar.indexOf(character);
    if (at < 0) return;
    for (const list of [this._lchar, this._lcr, this._lfixs]) list.splice(at, 1);
  };

  private readonly listeners = new Map<EventId, Listener>([
    [EventId.ROS_LI, this._rli],
    [EventId.ROS_LO, this._rlo],
    [EventId.CHAR_LI, this._cli],
    [EventId.CHAR_LO, this._clo],
  ]);

  constructor() {
    for (const [id, listener] of this.listeners) EventBus.AddListener(id, listener);
  }

  /** Assigns a character to the road segment of the node `road`, if that node has one. */
  changeRoad(character: Node3D, road: Node3D): void {
    const at = this._lchar.indexOf(character);
    const segment = road.getComponent(RoadSegment);
    if (at >= 0 && segment) this._lcr[at] = segment;
  }

  // The functions below return data of the road under a character; null or false if the character is on no road.

  gFw(character: Node3D, out: Vec3): Vec3 | null {
    return this.roadOf(character)?.gFw(character.transform.position, out) ?? null;
  }
  gUp(character: Node3D, out: Vec3): Vec3 | null {
    return this.roadOf(character)?.gUp(character.transform.position, out) ?? null;
  }
  gW(character: Node3D): number | null {
    return this.roadOf(character)?.gW(character.transform.position) ?? null;
  }
  gCD(character: Node3D): number | null {
    return this.roadOf(character)?.gCD(character.transform.position) ?? null;
  }
  gWQ(character: Node3D, out: Quat, point?: Vec3): Quat | null {
    return this.roadOf(character)?.gWQ(character.transform.position, out, point) ?? null;
  }
  gLen(character: Node3D): number | null {
    return this.roadOf(character)?.gLen(character.transform.position) ?? null;
  }
  gTR(character: Node3D, length: number, out: RoadPlace, side = 0): boolean {
    return this.roadOf(character)?.gTR(length, out, side) ?? false;
  }

  // `pause` and `recover` only set a flag in `_lfixs`, for code that moves characters. The functions above ignore it.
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

  private roadOf(character: Node3D): RoadSegment | null {
    if (character.destroyed || !character.parent) return null;
    return this._lcr[this._lchar.indexOf(character)] ?? null;
  }

  private setFollowing(character: Node3D, on: boolean): void {
    const at = this._lchar.indexOf(character);
    if (at >= 0) this._lfixs[at] = on;
  }
}
