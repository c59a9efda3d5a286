import { classes, Quat, Vec3 } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import { EventBus, EventId } from '../events/event-bus';
import { RoadMode, type RoadPlace } from './road-place';

/**
 * A piece of road on a node of a level: the way goes along the node's +z, and +x is the side that counts above 0.
 * Places are those of the world. This base answers for a piece of no known form.
 */
export class RoadSegment extends Component {
  static readonly _n: string = 'RoadSegment';

  readonly mode: RoadMode = RoadMode.None;
  r!: Node3D;
  readonly _up = new Vec3();
  readonly _right = new Vec3();
  readonly rwp = new Vec3();
  readonly wq = new Quat();
  private version = -1;

  override onEnable(): void {
    this.r = this.owner;
    this.version = -1;
    EventBus.BroadCast(EventId.ROS_LI, this);
  }
  override onDisable(): void {
    EventBus.BroadCast(EventId.ROS_LO, this);
  }

  /** Direction of the way at a place; null where nothing is known. */
  gFw(_place: Vec3, _out: Vec3): Vec3 | null {
    return null;
  }
  gUp(_place: Vec3, out: Vec3): Vec3 {
    this.follow();
    this._up.cloneTo(out);
    return out;
  }
  /** Width; -1 for none. */
  gW(_place: Vec3): number {
    return -1;
  }
  /** How far a place lies beside the middle of the road. */
  gCD(place: Vec3): number {
    this.follow();
    return along(place, this.rwp, this._right);
  }
  /** The turn of somebody who goes along; `point` becomes the place on the middle of the road, where that is known. */
  gWQ(_place: Vec3, out: Quat, _point?: Vec3): Quat {
    this.follow();
    this.wq.cloneTo(out);
    return out;
  }
  /** Length of the way up to a place, below 0 before its start; -1 for none. */
  gLen(_place: Vec3): number {
    return -1;
  }
  /** The place at a length of the way and a distance beside it; false where nothing is known. */
  gTR(_length: number, _out: RoadPlace, _side = 0): boolean {
    return false;
  }

  /** Works the form out anew when the node has moved. Every answer begins with it. */
  protected follow(): void {
    const { transform } = this.owner;
    if (this.version === transform.version) return;
    this.version = transform.version;
    transform.getUp(this._up);
    transform.getRight(this._right);
    transform.position.cloneTo(this.rwp);
    transform.rotation.cloneTo(this.wq);
    this.onTRC();
  }

  /** The node has moved. */
  protected onTRC(): void {}
}

/** Signed length of a place from an origin along a direction of length 1. */
export function along(place: Vec3, origin: Vec3, direction: Vec3): number {
  return (
    (place.x - origin.x) * direction.x +
    (place.y - origin.y) * direction.y +
    (place.z - origin.z) * direction.z
  );
}

classes.register(RoadSegment._n, RoadSegment);
