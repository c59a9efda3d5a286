import { classes, Vec3, type Xyz } from '../../engine';
import type { ComponentRecord, Node3D } from '../../scene3d';
import { transformPoint } from '../nodes/spaces';
import { RoadMarkers } from './road-markers';
import { RoadMode, type RoadPlace } from './road-place';
import { along, RoadSegment } from './road-segment';

interface RoadRecord extends ComponentRecord {
  /** Only for a road without marker nodes: its start and its end in the node's local space, and its width. */
  lpA?: Xyz;
  lpB?: Xyz;
  wA?: number;
}

/** A straight road from its first marker node to its last. The last marker needn't lie straight ahead of the first. */
export class StraightRoad extends RoadSegment {
  static override readonly _n: string = 'StraightRoad';
  override readonly mode: RoadMode = RoadMode.One;

  lpA = Vec3.zero;
  lpB = Vec3.zero;
  /** Width of the road at its start. */
  wA = 1;
  readonly pA = new Vec3();
  readonly pB = new Vec3();
  /** Length of the road. */
  dAB = 0;
  /** `_fw` is the forward axis (-z) of the start marker. `fw` is the direction of the road, which is the opposite. */
  readonly _fw = new Vec3();
  readonly fw = new Vec3();
  /** Angle in radians from the start marker's right axis to the road's end: half pi if the end lies straight ahead. */
  radAB = Math.PI / 2;
  protected markers!: RoadMarkers;

  override _parse(record: RoadRecord): void {
    this.lpA = Vec3.from(record.lpA ?? 0);
    this.lpB = Vec3.from(record.lpB ?? 0);
    this.wA = record.wA ?? this.wA;
  }
  override _cloneTo(other: StraightRoad): void {
    this.lpA.cloneTo(other.lpA);
    this.lpB.cloneTo(other.lpB);
    other.wA = this.wA;
  }

  override onEnable(): void {
    this.markers = new RoadMarkers(this.owner);
    super.onEnable();
  }

  get start(): Node3D | null {
    return this.markers.nodes[0] ?? null;
  }
  get end(): Node3D | null {
    const { nodes } = this.markers;
    return nodes.length > 1 ? nodes[nodes.length - 1] : null;
  }

  override gFw(_place: Vec3, out: Vec3): Vec3 | null {
    this.follow();
    this.fw.cloneTo(out);
    return out;
  }
  override gLen(place: Vec3): number {
    this.follow();
    return along(place, this.pA, this.fw) / Math.sin(this.radAB);
  }
  override gCD(place: Vec3): number {
    this.follow();
    const depth = Math.max(0, along(place, this.pA, this.fw));
    return along(place, this.pA, this._right) - depth / Math.tan(this.radAB);
  }
  override gW(place: Vec3): number {
    this.follow();
    return this.end ? this.markers.widthAt(this.gLen(place)) : this.wA;
  }
  override gTR(length: number, out: RoadPlace, side = 0): boolean {
    this.follow();
    Vec3.lerp(this.pA, this.pB, length / this.dAB, out.wp);
    Vec3.scale(this._right, side, step);
    Vec3.add(out.wp, step, out.wp);
    this.wq.cloneTo(out.wq);
    return true;
  }

  protected override onTRC(): void {
    const { start, end } = this;
    const { transform } = this.owner;
    if (start) {
      const own = start.transform;
      own.getUp(this._up);
      own.getRight(this._right);
      own.rotation.cloneTo(this.wq);
      own.position.cloneTo(this.pA);
      this.wA = own.localScale.x;
    } else transformPoint(transform, this.lpA, this.pA, true);
    (start ?? this.owner).transform.getForward(this._fw);
    Vec3.scale(this._fw, -1, this.fw);
    if (end) end.transform.position.cloneTo(this.pB);
    else transformPoint(transform, this.lpB, this.pB, true);
    const side = end ? along(this.pB, this.pA, this._right) : 0;
    this.radAB = Math.abs(side) > 0.001 ? Math.atan2(along(this.pB, this.pA, this.fw), side) : Math.PI / 2;
    this.dAB = Vec3.distance(this.pA, this.pB);
    this.measure();
  }

  /** Computes each marker's distance along the road, once the positions of both ends are known. */
  protected measure(): void {
    this.markers.measure((marker) => Vec3.distance(marker.transform.position, this.pA));
  }
}

const step = new Vec3();

classes.register(StraightRoad._n, StraightRoad);
