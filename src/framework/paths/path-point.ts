import { Vec3, Vec4, type Xyz, type Xyzw } from '../../engine';

/** A point of a path in the authoring tool's data. */
export interface PointRecord {
  p: Xyz;
  invec: Xyz;
  outvec: Xyz;
  seglen: number;
  length: number;
  twist: number;
  samples: Xyz[];
  lens?: number[];
  extras?: Xyzw[];
  notlocked?: boolean;
  id?: number;
}

const copyOf = ({ x, y, z }: Xyz): Vec3 => new Vec3(x, y, z);

/** A point of a path, with the segment from it to the next point. */
export class PathPoint {
  p!: Vec3;
  /** Bézier control points next to this point: `i1` in the segment before it, `o1` in the segment after it. */
  i1!: Vec3;
  o1!: Vec3;
  /** Length of the segment (`sl`), and of the path from its start to the segment's end (`length`). */
  sl = 0;
  length = 0;
  n = false;
  id = 0;
  /** Rotation about the path's direction, in degrees. */
  tw = 0;
  /** Samples for an even speed: distances along the segment (`ls`), positions (`ps`) and extra values (`e`). */
  ls: number[] | null = null;
  ps: Vec3[] = [];
  e: Vec4[] | null = null;

  constructor() {
    this.MK();
  }

  /** Creates a point from a record, in which `x` and `y` of the `extras` are fractions of half the road's width. */
  static BJ(record: PointRecord, { w_max }: { w_max: number }): PathPoint {
    const halfWidth = w_max / 2;
    const point = new PathPoint();
    point.p = copyOf(record.p);
    point.i1 = copyOf(record.invec);
    point.o1 = copyOf(record.outvec);
    point.sl = record.seglen;
    point.length = record.length;
    point.n = record.notlocked ?? false;
    point.id = record.id ?? 0;
    point.tw = record.twist;
    point.ls = record.lens ?? null;
    point.ps = record.samples.map(copyOf);
    point.e = record.extras?.map(({ x, y, z, w }) => new Vec4(x * halfWidth, y * halfWidth, z, w)) ?? null;
    return point;
  }

  MK(): void {
    this.p = Vec3.zero;
    this.i1 = Vec3.zero;
    this.o1 = Vec3.zero;
    this.length = 0;
    this.sl = 0;
  }

  /** Position on the Bézier curve to the next point, for the curve parameter `t`. */
  IP(t: number, next: PathPoint): Vec3 {
    return this.bend(t, next, new Vec3());
  }
  /** Position at the fraction `t` of the segment's length, by samples. Without them, `t` is the Bézier parameter. */
  IQ(t: number, next: PathPoint, extraOut?: Vec4): Vec3 {
    return this.sample(t, next, new Vec3(), extraOut);
  }

  bend(t: number, next: PathPoint, out: Vec3): Vec3 {
    const u = 1 - t;
    const a = u * u * u;
    const b = 3 * u * u * t;
    const c = 3 * u * t * t;
    const d = t * t * t;
    const { p, o1 } = this;
    out.setValue(
      a * p.x + b * o1.x + c * next.i1.x + d * next.p.x,
      a * p.y + b * o1.y + c * next.i1.y + d * next.p.y,
      a * p.z + b * o1.z + c * next.i1.z + d * next.p.z,
    );
    return out;
  }

  sample(t: number, next: PathPoint, out: Vec3, extraOut?: Vec4): Vec3 {
    const { ls, ps, e } = this;
    if (!ls || ls.length < 2) return this.bend(t, next, out);
    const target = t * this.sl + ls[0];
    let at = 0;
    for (let low = 0, high = ls.length - 2; low <= high; ) {
      at = (low + high) >> 1;
      if (target < ls[at]) high = at - 1;
      else if (target >= ls[at + 1]) low = at + 1;
      else break;
    }
    const f = (target - ls[at]) / (ls[at + 1] - ls[at]);
    Vec3.lerp(ps[at], ps[at + 1], f, out);
    if (extraOut && e) {
      const near = f < 0.5 ? e[at] : e[at + 1];
      extraOut.setValue(
        e[at].x + f * (e[at + 1].x - e[at].x),
        e[at].y + f * (e[at + 1].y - e[at].y),
        near.z,
        near.w,
      );
    }
    return out;
  }
}
