import { classes, Quat, Vec3 } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import { EventBus, EventId } from '../events/event-bus';
import { RoadMode, type RoadPlace } from './road-place';

/**
 * A piece of road along the +z axis of its node; distances to the side are positive towards +x. All positions are in
 * world space. The base class itself is used for roads of unknown shape.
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

  /** Direction of the road at a position; null if unknown. */
  gFw(_place: Vec3, _out: Vec3): Vec3 | null {
    return null;
  }
  gUp(_place: Vec3, out: Vec3): Vec3 {
    this.follow();
    this._up.cloneTo(out);
    return out;
  }
  /** Width of the road at a position; -1 if unknown. */
  gW(_place: Vec3): number {
    return -1;
  }
  /** Distance of a position from the road's centre line, negative on the side of the node's -x axis. */
  gCD(place: Vec3): number {
    this.follow();
    return along(place, this.rwp, this._right);
  }
  /**
   * Rotation that faces along the road at a position. Only `BendRoad` writes to `_point`: the nearest point of the
   * centre line.
   */
  gWQ(_place: Vec3, out: Quat, _point?: Vec3): Quat {
    this.follow();
    this.wq.cloneTo(out);
    return out;
  }
  /** Distance along the road up to a position, negative before the start; -1 if unknown. */
  gLen(_place: Vec3): number {
    return -1;
  }
  /** Finds the position `_length` along the road and `_side` from its centre line; false if the shape is unknown. */
  gTR(_length: number, _out: RoadPlace, _side = 0): boolean {
    return false;
  }

  /** Recomputes the road's shape if the node has moved. Every query calls this first. */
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

  /** Called after the node has moved; subclasses recompute their shape here. */
  protected onTRC(): void {}
}

/** Signed distance from `origin` to `place`, measured along the unit vector `direction`. */
export function along(place: Vec3, origin: Vec3, direction: Vec3): number {
  return (
    (place.x - origin.x) * direction.x +
    (place.y - origin.y) * direction.y +
    (place.z - origin.z) * direction.z
  );
}

classes.register(RoadSegment._n, RoadSegment);
