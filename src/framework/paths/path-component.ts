import { clamp01, classes, Vec3, type Vec4 } from '../../engine';
import { applyMatrix, Component, type ComponentRecord, type Node3D } from '../../scene3d';
import { inverseTransformPoint } from '../nodes/spaces';
import { NumberBox } from '../numbers/number-box';
import { NumberMath } from '../numbers/number-math';
import { PathSpline, type SplineRecord } from './path-spline';

interface PathRecord extends ComponentRecord {
  splines: SplineRecord[];
  /** Index of the spline on which `FNP` and `FNWP` find the point nearest to a position. */
  selcurve: number;
  road_w_max?: number;
  road_w_simple?: number;
  road_h_max?: number;
  road_h_min?: number;
  rflag?: boolean;
}

/** Distance between neighbouring samples of a path, as a fraction of the path's length. */
const STEP = 0.01;
/** Greatest number of refining passes in `nearest`. */
const MOST_PASSES = 5;

/** Paths along which objects move. Their data come from the authoring tool, whose x axis is mirrored. */
export class PathComponent extends Component {
  static readonly _n = 'PathComponent';

  /** `w_max` is the width of the road. The next four fields are read from the data, but have no effect. */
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

  /** Clones share the splines, which never change. */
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

  /** Position at the fraction `t` of a path, in the node's space. Open paths continue straight beyond their ends. */
  IC(index: number, t: number, byLength: boolean, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.inNode(index, t, byLength, new Vec3(), twistOut, extraOut);
  }
  /** Position at the fraction `t` of a path, in the space of the authoring tool, where x is mirrored. */
  IL(index: number, t: number, byLength: boolean, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.inTool(index, t, byLength, new Vec3(), twistOut, extraOut);
  }

  /**
   * Finds the path's position nearest to a point, both in the space of the authoring tool. `flat` ignores the height.
   * The `…Out` parameters receive the fraction of the path's length, direction, twist and segment index there.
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

  /** Finds the path's position nearest to a point, both in world space. `FNP` explains the other parameters. */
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

  /** Writes the position at the fraction `t` of a path to `out`, in the node's local space. */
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

/**
 * Fraction of the path's length at which the path is nearest to a point. Samples the whole path, then in each pass only
 * the surroundings of the best position, ten times finer.
 */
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
