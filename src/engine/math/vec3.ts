import { pointInTurnedBox, segmentCrossesCircle } from './planar-hits';
import { liftFromPlane, planeU, planeV, Vec2MappingType, type Xyz } from './plane';
import { degToRad, isNear, radToDeg } from './scalar';
import { Vec2 } from './vec2';
import { Vec3Geometry } from './vec3-geometry';

const { XZ } = Vec2MappingType;

/** 3D vector. Operations write into their last argument, which may be one of the inputs. */
export class Vec3 extends Vec3Geometry {
  // Shared constants, never changed. In the framework, forward is +z and right is -x.
  static readonly Z: Readonly<Vec3> = new Vec3(0, 0, 0);
  static readonly ONE: Readonly<Vec3> = new Vec3(1, 1, 1);
  static readonly FW: Readonly<Vec3> = new Vec3(0, 0, 1);
  static readonly BK: Readonly<Vec3> = new Vec3(0, 0, -1);
  static readonly UP: Readonly<Vec3> = new Vec3(0, 1, 0);
  static readonly DW: Readonly<Vec3> = new Vec3(0, -1, 0);
  static readonly RI: Readonly<Vec3> = new Vec3(-1, 0, 0);
  static readonly LE: Readonly<Vec3> = new Vec3(1, 0, 0);

  // Each read gives a new vector.
  static get zero(): Vec3 {
    return new Vec3(0, 0, 0);
  }
  static get one(): Vec3 {
    return new Vec3(1, 1, 1);
  }
  static get forward(): Vec3 {
    return new Vec3(0, 0, 1);
  }
  static get back(): Vec3 {
    return new Vec3(0, 0, -1);
  }
  static get up(): Vec3 {
    return new Vec3(0, 1, 0);
  }
  static get down(): Vec3 {
    return new Vec3(0, -1, 0);
  }
  static get right(): Vec3 {
    return new Vec3(-1, 0, 0);
  }
  static get left(): Vec3 {
    return new Vec3(1, 0, 0);
  }

  clone(): Vec3 {
    return new Vec3(this.x, this.y, this.z);
  }

  /** Formats a vector for logs. */
  static DStr(v: Xyz): string {
    return `[ ${v.x.toFixed(4)} ${v.y.toFixed(4)} ${v.z.toFixed(4)} ]`;
  }
  /** Parses a list such as "[1,2,3]"; null for an empty one. */
  static parseList(text: string | null, asNumbers?: true): number[] | null;
  static parseList(text: string | null, asNumbers: boolean): (number | string)[] | null;
  static parseList(text: string | null, asNumbers = true): (number | string)[] | null {
    if (!text || text === '[]') return null;
    const parts = text.slice(1, -1).split(',');
    return asNumbers ? parts.map(Number) : parts;
  }
  static fromStr(text: string, out = new Vec3()): Vec3 {
    out.fromArray(JSON.parse(text));
    return out;
  }
  /** Makes a vector from a list, from one number for all coordinates, or from the coordinates that an object has. */
  static from(source: ArrayLike<number> | number | Partial<Xyz>, out = new Vec3()): Vec3 {
    if (typeof source === 'number') out.setValue(source, source, source);
    else if ('length' in source) out.fromArray(source);
    else out.setValue(source.x ?? out.x, source.y ?? out.y, source.z ?? out.z);
    return out;
  }
  static isZero(v: Xyz, approx = false): boolean {
    return approx ? isNear(v.x, 0) && isNear(v.y, 0) && isNear(v.z, 0) : v.x === 0 && v.y === 0 && v.z === 0;
  }
  static isOne(v: Xyz, approx = false): boolean {
    return approx ? isNear(v.x, 1) && isNear(v.y, 1) && isNear(v.z, 1) : v.x === 1 && v.y === 1 && v.z === 1;
  }
  /** Reflects v at a plane with this normal, which must have length 1. */
  static ref(v: Xyz, n: Xyz, out: Xyz = new Vec3()): Xyz {
    const k = -2 * Vec3.dot(v, n);
    const x = v.x + k * n.x;
    const y = v.y + k * n.y;
    out.z = v.z + k * n.z;
    out.x = x;
    out.y = y;
    return out;
  }

  // The operations below ignore one axis: they treat 3D points as points of the plane `mapping`.

  static toVec2(v: Xyz, mapping = XZ): Vec2 {
    return new Vec2(planeU(v, mapping), planeV(v, mapping));
  }
  static distanceSquared2D(a: Xyz, b: Xyz, mapping = XZ): number {
    return (planeU(a, mapping) - planeU(b, mapping)) ** 2 + (planeV(a, mapping) - planeV(b, mapping)) ** 2;
  }
  static distance2D(a: Xyz, b: Xyz, mapping = XZ): number {
    return Math.sqrt(Vec3.distanceSquared2D(a, b, mapping));
  }
  /** Heading from a to b in degrees: 0 towards +z, -90 towards +x. */
  static yaw2D(a: Xyz, b: Xyz, mapping = XZ): number {
    const du = planeU(b, mapping) - planeU(a, mapping);
    const dv = planeV(b, mapping) - planeV(a, mapping);
    return -Math.atan2(du, dv) * radToDeg;
  }
  static ccToS(a: Xyz, b: Xyz, centre: Xyz, r: number, mapping = XZ): boolean {
    return segmentCrossesCircle(
      planeU(a, mapping),
      planeV(a, mapping),
      planeU(b, mapping),
      planeV(b, mapping),
      planeU(centre, mapping),
      planeV(centre, mapping),
      r,
    );
  }
  /** True if p is inside the rectangle with the corners p1 to p4, in the order of `getStandardBoxPoints`. */
  static inRect(p1: Xyz, _p2: Xyz, p3: Xyz, p4: Xyz, p: Xyz, mapping = XZ): boolean {
    return pointInTurnedBox(
      planeU(p1, mapping),
      planeV(p1, mapping),
      planeU(p3, mapping),
      planeV(p3, mapping),
      planeU(p4, mapping),
      planeV(p4, mapping),
      planeU(p, mapping),
      planeV(p, mapping),
    );
  }
  static ref2D(v: Xyz, n: Xyz, out: Xyz = new Vec3(), mapping = XZ): Xyz {
    Vec2._ref(planeU(v, mapping), planeV(v, mapping), planeU(n, mapping), planeV(n, mapping), flat);
    liftFromPlane(flat.x, flat.y, 0, mapping, out);
    return out;
  }
  /** Rotates p about the vertical axis through the centre. Returns a new point at the height of p. */
  static rotate2D(p: Xyz, centre: Xyz, radians: number): Vec3 {
    const turned = Vec2.rotate(Vec3.toVec2(p), Vec3.toVec2(centre), radians);
    return new Vec3(turned.x, p.y, turned.y);
  }
  /**
   * Corners, at height 0, of a box with the position, rotation and scale of a node. Before the rotation, their order is
   * (-x, +z), (+x, +z), (-x, -z), (+x, -z).
   */
  static getStandardBoxPoints(node: {
    transform: Record<'position' | 'scale' | 'rotationEuler', Xyz>;
  }): Vec3[] {
    const { position, scale, rotationEuler } = node.transform;
    return boxCorners.map(([sx, sz]) => {
      const corner = new Vec3(position.x + (sx * scale.x) / 2, 0, position.z + (sz * scale.z) / 2);
      return Vec3.rotate2D(corner, position, rotationEuler.y * degToRad);
    });
  }
}

const flat = { x: 0, y: 0 };
const boxCorners = [
  [-1, 1],
  [1, 1],
  [-1, -1],
  [1, -1],
];
