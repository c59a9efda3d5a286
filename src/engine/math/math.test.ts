import { describe, expect, it } from 'vitest';
import { Matrix4, Quat, Vec2, Vec3, type Xyz } from '.';

const list = (v: Xyz) => [v.x, v.y, v.z];
const close = (v: Xyz, x: number, y: number, z: number) => {
  expect(Vec3.distance(v, { x, y, z }), `${Vec3.DStr(v)} is not ${x} ${y} ${z}`).toBeLessThan(1e-6);
};
const turned = (q: Quat, x: number, y: number, z: number) => {
  const v = new Vec3(x, y, z);
  Vec3.transformQuat(v, q, v);
  return v;
};

describe('Vec3', () => {
  it('fills missing coordinates from x, and has its right side at -x', () => {
    expect([new Vec3(), new Vec3(2), new Vec3(1, 2), new Vec3(0, 5)].map(list)).toEqual([
      [0, 0, 0],
      [2, 2, 2],
      [1, 2, 1],
      [0, 5, 0],
    ]);
    expect([Vec3.left, Vec3.right, Vec3.RI].map(list)).toEqual([
      [1, 0, 0],
      [-1, 0, 0],
      [-1, 0, 0],
    ]);
  });

  it('measures angles in degrees', () => {
    const x = new Vec3(1, 0, 0);
    expect(Vec3.Angle(x, Vec3.Z)).toBeCloseTo(90);
    expect(Vec3.Angle(x, new Vec3(-2, 0, 0))).toBeCloseTo(180);
    expect(Vec3.AngleS(x, Vec3.FW, Vec3.UP)).toBeCloseTo(-90);
    expect(Vec3.AngleS(x, Vec3.FW, x)).toBe(0);
    expect(Vec3.yaw2D(Vec3.Z, x)).toBe(-90);
  });

  it('may write its result into an input', () => {
    const v = new Vec3(1, 2, 3);
    Vec3.cross(v, Vec3.UP, v);
    expect(list(v)).toEqual([-3, 0, 1]);
    Vec3.onPlane(v, new Vec3(0, 0, 2), v);
    expect(list(v)).toEqual([-3, 0, 0]);
    Vec3.ref(v, Vec3.LE, v);
    expect(list(v)).toEqual([3, 0, 0]);
  });

  it('`damp` reaches the target and never passes it', () => {
    const at = new Vec3(0, 0, 0);
    const speed = new Vec3(0, 0, 0);
    const target = new Vec3(10, 0, 0);
    let last = 0;
    for (let i = 0; i < 200; i++) {
      Vec3.damp(at, target, speed, 0.3, 100, 1 / 60, at);
      expect(at.x).toBeGreaterThanOrEqual(last);
      expect(at.x).toBeLessThanOrEqual(10);
      last = at.x;
    }
    expect(at.x).toBeCloseTo(10, 3);
    speed.setValue(1e6, 0, 0);
    at.setValue(9, 0, 0);
    Vec3.damp(at, target, speed, 0.3, 100, 1 / 60, at);
    expect([list(at), list(speed)]).toEqual([
      [10, 0, 0],
      [0, 0, 0],
    ]);
  });

  it('`slerp` interpolates direction and length, even between opposite vectors', () => {
    const out = new Vec3();
    Vec3.slerp(new Vec3(2, 0, 0), new Vec3(0, 4, 0), 0.5, out);
    close(out, 3 / Math.SQRT2, 3 / Math.SQRT2, 0);
    Vec3.slerp(new Vec3(2, 0, 0), new Vec3(-2, 0, 0), 0.25, out);
    close(out, 1, 0, 0);
  });

  it('gives the corners of a rotated box in the order that `inRect` expects', () => {
    const box = (yaw: number) =>
      Vec3.getStandardBoxPoints({
        transform: { position: Vec3.Z, scale: new Vec3(2, 1, 4), rotationEuler: new Vec3(0, yaw, 0) },
      } as unknown as Parameters<typeof Vec3.getStandardBoxPoints>[0]);
    close(box(90)[0], -2, 0, -1);
    for (const yaw of [0, 30, 90, 180, 270]) {
      const [a, b, c, d] = box(yaw);
      expect(Vec3.inRect(a, b, c, d, new Vec3(0.2, 0, 0.3)), `yaw ${yaw}`).toBe(true);
      expect(Vec3.inRect(a, b, c, d, new Vec3(2.5, 0, 2.5)), `yaw ${yaw}`).toBe(false);
    }
  });
});

describe('Vec2', () => {
  it('gives the signed angle at a corner, the shorter way', () => {
    const at = (degrees: number) =>
      new Vec2(Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180));
    const angle = (a: number, c: number) => (Vec2.AngleS(at(a), Vec2.zero, at(c)) * 180) / Math.PI;
    expect(angle(30, 10)).toBeCloseTo(20);
    expect(angle(10, 30)).toBeCloseTo(-20);
    expect(angle(-170, 170)).toBeCloseTo(20);
    expect(angle(170, -170)).toBeCloseTo(-20);
  });

  it('tells whether a segment crosses the outline of a circle', () => {
    const crosses = (x1: number, x2: number, y = 0) => Vec2._c2S(x1, y, x2, y, 0, 0, 1);
    expect([crosses(-0.5, 0.5), crosses(0, 2), crosses(-2, 2), crosses(2, 3), crosses(-2, 2, 1.5)]).toEqual([
      false,
      true,
      true,
      false,
      false,
    ]);
  });
});

describe('Quat', () => {
  it('looks along a direction in each of its forms', () => {
    const forward = new Vec3(0, 0, 2);
    expect(Quat.LookRotation(forward, Vec3.UP)).toMatchObject({ w: 1 });
    expect(forward.z).toBe(1);
    const q = new Quat();
    Quat.LookRotation(new Vec3(1, 0, 0), Vec3.UP, q);
    expect([q.y, q.w]).toEqual([expect.closeTo(-Math.SQRT1_2), expect.closeTo(Math.SQRT1_2)]);
    for (const d of [
      new Vec3(1, 0, 0),
      new Vec3(0, 0, -1),
      new Vec3(-0.6, 0, -0.8),
      new Vec3(0, 1, 0),
      new Vec3(0, -1, 0),
    ]) {
      Quat.LoRo(d, Vec3.UP, q);
      close(turned(q, 0, 0, 1), d.x, d.y, d.z);
      Quat.rotationLookAt(d, Vec3.UP, q);
      Quat.invert(q, q);
      close(turned(q, 0, 0, -1), d.x, d.y, d.z);
    }
  });

  it('finds the rotation from one direction to another, even to the opposite one', () => {
    const q = new Quat();
    for (const [a, b] of [
      [new Vec3(1, 0, 0), new Vec3(0, 0, 3)],
      [new Vec3(1, 0.5, 0.25), new Vec3(-1, -0.5, -0.25)],
      [Vec3.UP, Vec3.DW],
      [Vec3.FW, Vec3.FW],
    ]) {
      Quat.FromToRotation(a, b, q);
      expect(Quat.Dot(q, q)).toBeCloseTo(1);
      expect(Vec3.Angle(turned(q, a.x, a.y, a.z), b)).toBeLessThan(1e-4);
    }
  });

  it('makes a rotation from yaw, pitch and roll, and splits it into them again', () => {
    const q = new Quat();
    const angles = new Vec3();
    Quat.createFromYawPitchRoll(Math.PI / 2, 0, 0, q);
    close(turned(q, 0, 0, 1), 1, 0, 0);
    for (const [yaw, pitch, roll] of [
      [0.4, -0.9, 2.5],
      [-3, 1.2, -0.1],
      [1, Math.PI / 2, 0],
      [1, -Math.PI / 2, 0],
    ]) {
      Quat.createFromYawPitchRoll(yaw, pitch, roll, q);
      Quat.getYawPitchRoll(q, angles);
      close(angles, yaw, pitch, roll);
    }
  });

  it('interpolates the shorter way', () => {
    const q = new Quat();
    const a = new Quat();
    const b = new Quat();
    Quat.createFromAxisAngle(Vec3.UP, 0.2, a);
    Quat.createFromAxisAngle(Vec3.UP, 0.8 + 2 * Math.PI, b);
    Quat.slerp(a, b, 0.5, q);
    expect(Quat.Angle(a, q)).toBeCloseTo((0.3 * 180) / Math.PI, 4);
    Quat.subtract(a, b, q);
    Quat.multiply(q, a, q);
    expect(Quat.approx(q, b)).toBe(true);
  });
});

describe('Matrix4', () => {
  it('composes, multiplies and inverts matrices with the translation in the last column', () => {
    const q = new Quat();
    Quat.createFromYawPitchRoll(0.7, -0.3, 0.2, q);
    const parts = [new Matrix4(), new Matrix4(), new Matrix4()];
    Matrix4.translation(new Vec3(5, 6, 7), parts[0]);
    Matrix4.rotation(q, parts[1]);
    Matrix4.scaling(new Vec3(1, 2, 3), parts[2]);
    const product = new Matrix4();
    Matrix4.multiply(parts[0], parts[1], product);
    Matrix4.multiply(product, parts[2], product);
    const placed = new Matrix4();
    Matrix4.compose(new Vec3(5, 6, 7), q, new Vec3(1, 2, 3), placed);
    placed.elements.forEach((value, i) => {
      expect(product.elements[i]).toBeCloseTo(value);
    });
    expect(placed.elements.slice(12)).toEqual([5, 6, 7, 1]);
    expect(placed.gRC(0, 3)).toBe(5);

    Matrix4.invert(placed, product);
    Matrix4.multiply(product, placed, product);
    new Matrix4().elements.forEach((value, i) => {
      expect(product.elements[i]).toBeCloseTo(value);
    });
  });

  it('transforms points by matrices stored row by row', () => {
    const m = new Matrix4();
    const q = new Quat();
    Quat.createFromAxisAngle(Vec3.UP, Math.PI / 2, q);
    Matrix4.compose(new Vec3(5, 6, 7), q, Vec3.ONE, m);
    Matrix4.transpose(m, m);
    close(Matrix4.MultiplyPoint3x4(m, Vec3.FW, new Vec3()), 6, 6, 7);
    Matrix4.persp(90, 1, 1, 3, m);
    close(Matrix4.MultiplyPoint(m, new Vec3(1, 1, -1), new Vec3()), 1, 1, -1);
    close(Matrix4.MultiplyPoint(m, new Vec3(3, 0, -3), new Vec3()), 1, 0, 1);
  });
});
