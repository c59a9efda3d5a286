import { Vec3, type Vec4, type Xyz } from '../../engine';
import type { NumberBox } from '../numbers/number-box';
import { PathPoint, type PointRecord } from './path-point';

export interface SplineRecord {
  points: PointRecord[];
  place: Xyz;
  rotate: Xyz;
  scale: Xyz;
  length: number;
  closed?: boolean;
  reverse?: boolean;
  sampled?: boolean;
  twist_mode?: number;
  os?: number;
  span?: number;
  steps?: number;
}

const EVEN_TWIST = 1;

/** A path through its points, open or closed. */
export class PathSpline {
  k: PathPoint[] = [];
  /** Closed: a last segment leads back to the first point. */
  cd = false;
  length = 0;
  /** Interpolation of the twist between points: 1 linear, otherwise eased. */
  tm: number | undefined = EVEN_TWIST;
  /** If true, positions are interpolated between stored samples, for movement at an even speed. */
  sz = false;
  // The following fields are read from the data, but not used here.
  reverse = false;
  place = Vec3.zero;
  rotate = Vec3.zero;
  scale = Vec3.zero;
  os = -1;
  span = 0;
  steps = 10;

  static BJ(record: SplineRecord, road: { w_max: number }): PathSpline {
    const spline = new PathSpline();
    spline.k = record.points.map((point) => PathPoint.BJ(point, road));
    spline.cd = record.closed ?? false;
    spline.length = record.length;
    spline.tm = record.twist_mode;
    spline.sz = record.sampled ?? false;
    spline.reverse = record.reverse ?? false;
    for (const name of ['place', 'rotate', 'scale'] as const) spline[name] = Vec3.from(record[name]);
    for (const name of ['os', 'span', 'steps'] as const) spline[name] = record[name] ?? spline[name];
    return spline;
  }

  /**
   * Position at `t`, a fraction of the path's length or, without `byLength`, of its number of points. The `…Out`
   * parameters receive the segment's index, the twist and the extra values.
   */
  IP(t: number, byLength: boolean, segOut?: NumberBox, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.at(t, byLength, new Vec3(), segOut, twistOut, extraOut);
  }
  /** Position at the fraction `t` of the path, always from stored samples. `IP` uses these only if `sz` is true. */
  IK(t: number, byLength: boolean, segOut?: NumberBox, twistOut?: NumberBox, extraOut?: Vec4): Vec3 {
    return this.at(t, byLength, new Vec3(), segOut, twistOut, extraOut, true);
  }

  /** Writes the position at `t` to `out`, interpolated between stored samples (`byPlaces`) or on the Bézier curve. */
  at(
    t: number,
    byLength: boolean,
    out: Vec3,
    segOut?: NumberBox,
    twistOut?: NumberBox,
    extraOut?: Vec4,
    byPlaces = this.sz,
  ): Vec3 {
    const { k, cd } = this;
    const last = k.length - 1;
    if (last < 0) {
      if (twistOut) twistOut.value = 0;
      out.setValue(0, 0, 0);
      return out;
    }
    let o = 0;
    let u = 1;
    if (byLength || (byPlaces && cd)) {
      const way = t * this.length;
      while (o < last && way > k[o].length) o++;
      // In some closed paths, the last point's `length` leaves out the closing segment.
      const end = way > k[o].length ? this.length : k[o].length;
      if (k[o].sl > 0) u = Math.min(1 - (end - way) / k[o].sl, 1);
    } else {
      const place = t * k.length;
      o = Math.min(Math.trunc(place), last);
      u = place >= k.length ? 1 : place - o;
    }
    // The last point of an open path has no segment and no extra values: use the end of the segment before it.
    if (byPlaces && k[o].sl === 0 && o > 0) {
      o -= 1;
      u = 1;
    }
    if (segOut) segOut.value = o;
    const point = k[o];
    if (o === last && !cd) {
      if (twistOut) twistOut.value = point.tw;
      point.p.cloneTo(out);
      return out;
    }
    const next = o === last ? k[0] : k[o + 1];
    if (twistOut) twistOut.value = this.TV(point.tw, next.tw, u);
    return byPlaces ? point.sample(u, next, out, extraOut) : point.bend(u, next, out);
  }

  /** Interpolates the twist between two points. */
  TV(a: number, b: number, t: number): number {
    return this.tm === EVEN_TWIST ? a + (b - a) * t : this.ES(a, b, t);
  }
  ES(a: number, b: number, t: number): number {
    return a + ((b - a) * (1 - Math.cos(Math.PI * t))) / 2;
  }
}
