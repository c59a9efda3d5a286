import { clamp01, classes, Vec3, type Vec4 } from '../../engine';
import { applyMatrix, Component, type ComponentRecord, type Node3D } from '../../scene3d';
import { inverseTransformPoint } from '../nodes/spaces';
import { NumberBox } from '../numbers/number-box';
import { NumberMath } from '../numbers/number-math';
import { PathSpline, type SplineRecord } from './path-spline';

interface PathRecord extends ComponentRecord {
  splines: SplineRecord[];
  /** The one in which the nearest place is looked for. */
  selcurve: number;
  road_w_max?: number;
  road_w_simple?: number;
  road_h_max?: number;
  road_h_min?: number;
  rflag?: boolean;
}

/** Share of the way between two places of the first look, and by which a direction is told. */
const STEP = 0.01;
const MOST_PASSES = 5;

/** Ways along which things move. Their data are those of the authoring tool, whose x axis is mirrored. */
export class PathComponent extends Component {
  static readonly _n = 'PathComponent';

  /** Width of the road. */
  w_max = 3;
  w_simple = 256;
  h_max = 2;
  h_min = -2;
  rflag = false;
  se = 0;
  sp: PathSpline[] | null = null;
  sp3: Node3D | null = null;

  override _parse(record: PathRecord): void {
    this.w_max = record.road_w_max ?? 3;
    this.w_simple = record.road_w_simple ?? -1;
    this.h_max = record.road_h_max ?? 0;
    this.h_min = record.road_h_min ?? 0;
    this.rflag = record.rflag ?? false;
    this.se = record.selcurve;
    this.sp = record.splines.map((spline) => PathSpline.BJ(spline, this));
  }

  /** Ways never change, so clones share them. */
  override _cloneTo(other: PathComponent): void {
    const { w_max, w_simple, h_max, h_min, rflag, se, sp } = this;
    Object.assign(other, { w_max, w_simple, h_max, h_min, rflag, se, sp });
  }

  override onAwake(): void {
    this.sp3 = this.owner;
  }
  override onDestroy(): void {
    this.sp = null;
  }

  /** The place at a share of a way in the node's own space; beyond its ends an open way goes on straight. */
  IC(index: number, t: number, byLength: boolean, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.inNode(index, t, byLength, new Vec3(), twistOut, extraOut);
  }
  /** The same, and the two below, in the tool's space. */
  IL(index: number, t: number, byLength: boolean, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.inTool(index, t, byLength, new Vec3(), twistOut, extraOut);
  }

  /**
   * The place of the way that is nearest to a point; `flat` leaves the height out. Also tells the share of the way, the
   * direction there, the twist a little further on, and the piece.
   */
  FNP(
    point: Vec3,
    tOut?: NumberBox,
    dirOut?: Vec3,
    twistOut?: NumberBox,
    flat = false,
    passes = 3,
    segOut?: NumberBox,
  ): Vec3 {
    const index = Math.min(this.se, (this.sp?.length ?? 0) - 1);
    const t = this.sp?.[index] ? nearest(this.sp[index], point, flat, passes) : 0;
    if (segOut) this.sp?.[index]?.at(t, true, probe, segOut);
    const found = this.IL(index, t, true, twistOut);
    if (dirOut) {
      this.inTool(index, t + STEP, true, dirOut, twistOut);
      Vec3.subtract(dirOut, found, dirOut);
      if (flat) dirOut.y = 0;
      Vec3.normalize(dirOut, dirOut);
    }
    if (tOut) tOut.value = t;
    return found;
  }

  /** The same in the world. */
  FNWP(
    world: Vec3,
    tOut?: NumberBox,
    dirOut?: Vec3,
    twistOut?: NumberBox,
    flat = false,
    passes = 3,
    segOut?: NumberBox,
  ): Vec3 {
    const { transform } = this.owner;
    const { worldMatrix } = transform;
    inverseTransformPoint(transform, world, start);
    start.x = -start.x;
    const found = this.FNP(start, tOut, dirOut, twistOut, flat, passes, segOut);
    if (dirOut) {
      Vec3.add(found, dirOut, dirOut);
      dirOut.x = -dirOut.x;
      applyMatrix(worldMatrix, dirOut, dirOut);
    }
    found.x = -found.x;
    applyMatrix(worldMatrix, found, found);
    if (dirOut) {
      Vec3.subtract(dirOut, found, dirOut);
      Vec3.normalize(dirOut, dirOut);
    }
    if (twistOut) twistOut.value = -twistOut.value;
    return found;
  }

  /** As `IC`, into `out`. */
  inNode(
    index: number,
    t: number,
    byLength: boolean,
    out: Vec3,
    twistOut?: NumberBox,
    extraOut?: Vec4,
  ): Vec3 {
    this.inTool(index, t, byLength, out, twistOut, extraOut);
    out.x = -out.x;
    if (twistOut) twistOut.value = -twistOut.value;
    return out;
  }

  private inTool(
    index: number,
    t: number,
    byLength: boolean,
    out: Vec3,
    twistOut?: NumberBox,
    extraOut?: Vec4,
  ): Vec3 {
    const spline = this.sp?.[index] ?? this.sp?.[0];
    if (!spline) {
      if (twistOut) twistOut.value = 0;
      out.setValue(0, 0, 0);
      return out;
    }
    if (index >= this.sp!.length) return spline.at(1, byLength, out, piece, twistOut, extraOut);
    const isInside = t >= 0 && t <= 1;
    if (isInside || spline.cd) {
      const share = isInside ? t : NumberMath.Repeat(t, 1);
      return spline.at(share, byLength, out, piece, twistOut, extraOut);
    }
    const end = t < 0 ? 0 : 1;
    spline.at(end, byLength, out, piece, twistOut, extraOut);
    spline.at(end === 0 ? STEP : 1 - STEP, byLength, probe, piece, twistOut, extraOut);
    Vec3.subtract(out, probe, probe);
    Vec3.normalize(probe, probe);
    Vec3.scale(probe, spline.length * Math.abs(t - end), probe);
    Vec3.add(out, probe, out);
    return out;
  }
}

/** A look along the whole way, then some around the best place so far, ten times finer each. */
function nearest(spline: PathSpline, point: Vec3, flat: boolean, passes: number): number {
  let best = Number.POSITIVE_INFINITY;
  let found = 0;
  const look = (t: number) => {
    spline.at(t, true, probe);
    const height = flat ? 0 : probe.y - point.y;
    const distance = (probe.x - point.x) ** 2 + height * height + (probe.z - point.z) ** 2;
    if (distance >= best) return;
    best = distance;
    found = t;
  };
  for (let t = 0; t <= 1; t += STEP) look(t);
  let reach = STEP;
  for (let pass = 0; pass < Math.min(passes, MOST_PASSES); pass++) {
    for (let t = clamp01(found - reach); t <= clamp01(found + reach); t += reach / 10) look(t);
    reach /= 10;
  }
  return found;
}

const probe = new Vec3();
const start = new Vec3();
const piece = new NumberBox(0);

classes.register(PathComponent._n, PathComponent);
