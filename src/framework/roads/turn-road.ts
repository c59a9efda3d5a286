import { classes, Quat, Vec3 } from '../../engine';
import { RoadMode, type RoadPlace } from './road-place';
import { along } from './road-segment';
import { StraightRoad } from './straight-road';

/** A road along a circular arc. It begins in the direction of the start marker and ends at the last marker. */
export class TurnRoad extends StraightRoad {
  static override readonly _n = 'TurnRoad';
  override readonly mode = RoadMode.Turn;

  /** Centre of the arc, unit vector from the start to the centre, and radius. */
  readonly O = new Vec3();
  readonly OA = new Vec3();
  R = 0;
  /** Side to which the road turns: 1 towards -x, -1 towards +x. */
  ir = 1;
  radAOB = 0;

  override gFw(place: Vec3, out: Vec3): Vec3 | null {
    this.follow();
    Vec3.subtract(this.O, place, out);
    Vec3.cross(out, this._up, out);
    Vec3.normalize(out, out);
    if (this.ir > 0) Vec3.reverse(out);
    return out;
  }
  override gCD(place: Vec3): number {
    this.follow();
    return this.ir * (Math.hypot(along(place, this.O, this.fw), along(place, this.O, this.OA)) - this.R);
  }
  override gLen(place: Vec3): number {
    this.follow();
    return this.R * Math.atan2(along(place, this.O, this.fw), -along(place, this.O, this.OA));
  }
  override gWQ(place: Vec3, out: Quat): Quat {
    Quat.LoRo(this.gFw(place, way)!, this._up, out);
    return out;
  }
  override gTR(length: number, out: RoadPlace, side = 0): boolean {
    this.follow();
    const angle = length / this.R;
    const reach = this.R + side * this.ir;
    Vec3.scale(this.OA, -Math.cos(angle) * reach, way);
    Vec3.add(this.O, way, out.wp);
    Vec3.scale(this.fw, Math.sin(angle) * reach, way);
    Vec3.add(out.wp, way, out.wp);
    this.gWQ(out.wp, out.wq);
    return true;
  }

  protected override measure(): void {
    const side = along(this.pB, this.pA, this._right);
    this.ir = side < 0 ? 1 : -1;
    Vec3.scale(this._right, -this.ir, this.OA);
    this.R = Vec3.distanceSquared(this.pA, this.pB) / (2 * Math.abs(side));
    Vec3.scale(this.OA, this.R, this.O);
    Vec3.add(this.pA, this.O, this.O);
    this.radAOB = Math.abs(this.gLen(this.pB)) / this.R;
    this.dAB = this.radAOB * this.R;
    this.markers.measure((marker) => this.gLen(marker.transform.position));
  }
}

const way = new Vec3();

classes.register(TurnRoad._n, TurnRoad);
