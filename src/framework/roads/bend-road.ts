import { classes, degToRad, Quat, Vec3 } from '../../engine';
import { applyMatrix } from '../../scene3d';
import { find } from '../nodes/node-search';
import { NumberBox } from '../numbers/number-box';
import { PathComponent } from '../paths/path-component';
import { RoadMode, type RoadPlace } from './road-place';
import { StraightRoad } from './straight-road';

/** Smallest twist of the path, in degrees, for which the road is tilted sideways. */
const LEAST_TWIST = 0.01;

/** A road along the curved path of a descendant node. Without that node, direction, width and length are unknown. */
export class BendRoad extends StraightRoad {
  static override readonly _n = 'BendRoad';
  override readonly mode = RoadMode.Bend;

  /** Name of the descendant node that has the path. */
  _pn = '';
  _ps: PathComponent | null = null;
  /** Index of the spline that the road follows. A path can have several. */
  _cu = 0;
  len = 0;
  /** Distance between the two path points that give the road's direction, as a fraction of the path's length. */
  _fs = 0.0001;

  override _parse(record: Parameters<StraightRoad['_parse']>[0] & { pn?: string }): void {
    super._parse(record);
    this._pn = record.pn ?? '';
  }
  override _cloneTo(other: BendRoad): void {
    super._cloneTo(other);
    other._pn = this._pn;
  }

  override gFw(place: Vec3, out: Vec3): Vec3 | null {
    if (!this.look(place)) return null;
    forward.cloneTo(out);
    return out;
  }
  override gUp(place: Vec3, out: Vec3): Vec3 {
    if (!this.look(place)) return super.gUp(place, out);
    this.turnThere(turn);
    Vec3.transformQuat(Vec3.UP, turn, out);
    return out;
  }
  override gW(place: Vec3): number {
    return this.look(place) ? super.gW(place) : -1;
  }
  override gCD(place: Vec3): number {
    if (!this.look(place)) return super.gCD(place);
    this.turnThere(turn);
    Vec3.subtract(place, nearest, way);
    Vec3.transformQuat(Vec3.LE, turn, side);
    return Vec3.dot(way, side);
  }
  override gWQ(place: Vec3, out: Quat, point?: Vec3): Quat {
    if (!this.look(place)) return super.gWQ(place, out);
    if (point) nearest.cloneTo(point);
    return this.turnThere(out);
  }
  override gLen(place: Vec3): number {
    return this.look(place) ? share.value * this.len : -1;
  }
  override gTR(length: number, out: RoadPlace, beside = 0): boolean {
    this.follow();
    const path = this._ps;
    if (!path || this.len === 0) return false;
    const { worldMatrix } = path.owner.transform;
    const t = length / this.len;
    path.inNode(this._cu, t + this._fs, true, forward);
    applyMatrix(worldMatrix, forward, forward);
    path.inNode(this._cu, t, true, out.wp, twist, out.e);
    applyMatrix(worldMatrix, out.wp, out.wp);
    Vec3.subtract(forward, out.wp, forward);
    this.turnThere(out.wq);
    Vec3.transformQuat(Vec3.LE, out.wq, side);
    Vec3.scale(side, beside, side);
    Vec3.add(out.wp, side, out.wp);
    return true;
  }

  protected override onTRC(): void {
    this.start?.transform.position.cloneTo(this.pA);
    this.measure();
    if (this._ps) return;
    this._ps = find(this.owner, this._pn)?.getComponent(PathComponent) ?? null;
    this.len = this._ps?.sp?.[this._cu]?.length ?? 0;
  }

  /**
   * Stores the path's point nearest to `place` in `nearest`, the path's direction and twist there in `forward` and
   * `twist`, and the point's position along the path (0 to 1) in `share`. Returns false if there is no path.
   */
  private look(place: Vec3): boolean {
    this.follow();
    if (!this._ps) return false;
    this._ps.FNWP(place, share, forward, twist, true).cloneTo(nearest);
    return true;
  }

  /** Rotation that faces along `forward`, tilted to the side by `twist` degrees. */
  private turnThere(out: Quat): Quat {
    Quat.LoRo(forward, Vec3.UP, out);
    if (Math.abs(twist.value) > LEAST_TWIST) {
      Quat.createFromYawPitchRoll(0, 0, twist.value * degToRad, lean);
      Quat.multiply(out, lean, out);
    }
    return out;
  }
}

const nearest = new Vec3();
const forward = new Vec3();
const way = new Vec3();
const side = new Vec3();
const turn = new Quat();
const lean = new Quat();
const share = new NumberBox(0);
const twist = new NumberBox(0);

classes.register(BendRoad._n, BendRoad);
