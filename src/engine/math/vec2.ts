import {
  type Box2D,
  circleTouchesBox,
  pointInBox,
  pointInCircle,
  pointInTurnedBox,
  segmentCrossesCircle,
} from './planar-hits';
import { liftFromPlane, Vec2MappingType, type Xy } from './plane';
import { isNear, tiny } from './scalar';
// A circular import: vec3.ts imports this file, too. That works, since both use the other only inside functions.
import { Vec3 } from './vec3';

/** 2D vector. Operations write into their last argument, which may be one of the inputs. */
export class Vec2 {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  static get zero(): Vec2 {
    return new Vec2(0, 0);
  }
  static get one(): Vec2 {
    return new Vec2(1, 1);
  }

  setValue(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }
  cloneTo(out: Xy): void {
    out.x = this.x;
    out.y = this.y;
  }
  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  /** Formats a vector for logs. */
  static DStr(v: Xy): string {
    return `[ ${v.x.toFixed(4)} ${v.y.toFixed(4)} ]`;
  }
  static toPoint(v: Xy): Xy {
    return { x: v.x, y: v.y };
  }
  static toVec3(v: Xy, h = 0, mapping = Vec2MappingType.XZ): Vec3 {
    const out = new Vec3();
    liftFromPlane(v.x, v.y, h, mapping, out);
    return out;
  }

  static add(a: Xy, b: Xy, out: Xy): void {
    set(out, a.x + b.x, a.y + b.y);
  }
  static subtract(a: Xy, b: Xy, out: Xy): void {
    set(out, a.x - b.x, a.y - b.y);
  }
  static scale(v: Xy, k: number, out: Xy): void {
    set(out, v.x * k, v.y * k);
  }
  static min(a: Xy, b: Xy, out: Xy): void {
    set(out, Math.min(a.x, b.x), Math.min(a.y, b.y));
  }
  static max(a: Xy, b: Xy, out: Xy): void {
    set(out, Math.max(a.x, b.x), Math.max(a.y, b.y));
  }
  static lerp(a: Xy, b: Xy, t: number, out: Xy): void {
    set(out, a.x + t * (b.x - a.x), a.y + t * (b.y - a.y));
  }
  static dot(a: Xy, b: Xy): number {
    return a.x * b.x + a.y * b.y;
  }
  static cross(a: Xy, b: Xy): number {
    return a.x * b.y - a.y * b.x;
  }
  /** (b - a) x (c - a): positive if c is to the left of the line from a to b. */
  static multiply(a: Xy, b: Xy, c: Xy): number {
    return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  }
  static cross3(a: Xy, b: Xy, c: Xy): number {
    return Vec2.multiply(a, b, c);
  }
  static scalarLength(v: Xy): number {
    return Math.sqrt(v.x * v.x + v.y * v.y);
  }
  static scalarLengthSquared(v: Xy): number {
    return v.x * v.x + v.y * v.y;
  }
  static distanceSquaredXY(x1: number, y1: number, x2: number, y2: number): number {
    return (x2 - x1) ** 2 + (y2 - y1) ** 2;
  }
  static distanceSquared(a: Xy, b: Xy): number {
    return Vec2.distanceSquaredXY(a.x, a.y, b.x, b.y);
  }
  static distance(a: Xy, b: Xy): number {
    return Math.sqrt(Vec2.distanceSquared(a, b));
  }
  /** Scales a vector to length 1; a zero vector stays zero. */
  static normalize(v: Xy, out: Xy): void {
    const length = Vec2.scalarLength(v);
    Vec2.scale(v, length > 0 ? 1 / length : 0, out);
  }
  static unit<T extends Xy>(v: T, inPlace?: true): T;
  static unit(v: Xy, inPlace: boolean): Xy;
  static unit(v: Xy, inPlace = true): Xy {
    const out = inPlace ? v : new Vec2();
    Vec2.normalize(v, out);
    return out;
  }

  /** Angle at the corner b of the triangle a, b, c, in radians: positive if a lies counter-clockwise from c. */
  static AngleS(a: Xy, b: Xy, c: Xy): number {
    Vec2.subtract(a, b, first);
    Vec2.subtract(c, b, second);
    Vec2.normalize(first, first);
    Vec2.normalize(second, second);
    const angle = Math.acos(Math.max(-1, Math.min(1, Vec2.dot(first, second))));
    return Vec2.cross(second, first) < 0 ? -angle : angle;
  }
  /** Rotates p counter-clockwise about the centre. */
  static rotate(p: Xy, centre: Xy, radians: number, out: Xy = new Vec2()): Xy {
    const cos = Math.cos(radians);
    const sin = Math.sin(radians);
    const dx = p.x - centre.x;
    const dy = p.y - centre.y;
    set(out, dx * cos - dy * sin + centre.x, dx * sin + dy * cos + centre.y);
    return out;
  }
  static slerp(a: Xy, b: Xy, t: number, out: Xy): void {
    Vec2.normalize(a, first);
    Vec2.normalize(b, second);
    const theta = Math.acos(Math.max(-1, Math.min(1, Vec2.dot(first, second))));
    const sin = Math.sin(theta);
    // Parallel vectors have no arc between them: these are interpolated in a line.
    const ka = sin < tiny ? 1 - t : Math.sin((1 - t) * theta) / sin;
    const kb = sin < tiny ? t : Math.sin(t * theta) / sin;
    set(out, a.x * ka + b.x * kb, a.y * ka + b.y * kb);
  }
  /** Reflects (x, y) at a line with this normal, which must have length 1. */
  static _ref(x: number, y: number, nx: number, ny: number, out: Xy = new Vec2()): Xy {
    const k = -2 * (x * nx + y * ny);
    set(out, x + k * nx, y + k * ny);
    return out;
  }
  static ref(v: Xy, n: Xy, out?: Xy): Xy {
    return Vec2._ref(v.x, v.y, n.x, n.y, out);
  }
  /** Distance of c from the line through a and b. */
  static lineDistance(a: Xy, b: Xy, c: Xy): number {
    return Math.abs(Vec2.multiply(a, b, c)) / Vec2.distance(a, b);
  }

  static isZero(v: Xy, approx = false): boolean {
    return approx ? isNear(v.x, 0) && isNear(v.y, 0) : v.x === 0 && v.y === 0;
  }
  static isOne(v: Xy, approx = false): boolean {
    return approx ? isNear(v.x, 1) && isNear(v.y, 1) : v.x === 1 && v.y === 1;
  }

  static readonly _c2P = pointInCircle;
  static readonly _c2S = segmentCrossesCircle;
  static readonly isInAABB = pointInBox;
  static ccToP(centre: Xy, point: Xy, r: number): boolean {
    return pointInCircle(centre.x, centre.y, point.x, point.y, r);
  }
  static ccToS(a: Xy, b: Xy, centre: Xy, r: number): boolean {
    return segmentCrossesCircle(a.x, a.y, b.x, b.y, centre.x, centre.y, r);
  }
  static ccToR(rectangle: Box2D, centre: Xy, r: number): boolean {
    return circleTouchesBox(rectangle, centre.x, centre.y, r);
  }
  /** True if (px, py) is inside the rectangle with these corners: top left, top right, bottom left, bottom right. */
  static _iIR(
    x1: number,
    y1: number,
    _x2: number,
    _y2: number,
    x3: number,
    y3: number,
    x4: number,
    y4: number,
    px: number,
    py: number,
  ): boolean {
    return pointInTurnedBox(x1, y1, x3, y3, x4, y4, px, py);
  }
  /** True if p is inside the rectangle. Corners: top left, top right, bottom left, bottom right; y grows upwards. */
  static inRect(p1: Xy, _p2: Xy, p3: Xy, p4: Xy, p: Xy): boolean {
    return pointInTurnedBox(p1.x, p1.y, p3.x, p3.y, p4.x, p4.y, p.x, p.y);
  }
}

function set(out: Xy, x: number, y: number): void {
  out.x = x;
  out.y = y;
}

const first = new Vec2();
const second = new Vec2();
