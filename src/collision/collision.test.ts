import { beforeEach, describe, expect, it } from 'vitest';
import { Vec3 } from '../engine';
import { Component, Node3D, Scene3D } from '../scene3d';
import { castAll, castNearest } from './casts';
import { type Collider, RigidBody, StaticCollider } from './collider';
import { type CollisionWorld, worldOf } from './collision-world';
import { Hit } from './hit';
import { BoxShape, type Shape, SphereShape } from './shapes';

let scene: Scene3D;
let world: CollisionWorld;
let log: string[];
beforeEach(() => {
  scene = new Scene3D();
  world = worldOf(scene);
  log = [];
});

class Spy extends Component {
  act?: (other: Collider) => void;
  override onTriggerEnter(other: Component) {
    log.push(`${this.owner.name}<${other.owner.name}`);
    this.act?.(other as Collider);
  }
}

function put<T extends Collider>(
  name: string,
  type: new () => T,
  z: number,
  shape: Shape = new BoxShape(),
): T {
  const node = new Node3D();
  node.name = name;
  node.transform.localPositionZ = z;
  node.addComponent(Spy);
  const collider = node.addComponent(type);
  collider.colliderShape = shape;
  scene.addChild(node);
  return collider;
}
function soldier(name: string, z: number): RigidBody {
  const body = put(name, RigidBody, z);
  body.isTrigger = true;
  return body;
}
function contacts(): string[] {
  world.step();
  return log.splice(0).sort();
}

describe('contacts', () => {
  it('are reported once to both sides, between moving colliders and with fixed ones', () => {
    soldier('a', 0);
    const b = soldier('b', 0.9);
    put('wall', StaticCollider, -0.9);
    put('other wall', StaticCollider, -1.2);
    expect(contacts()).toEqual(['a<b', 'a<wall', 'b<a', 'wall<a'].sort());
    expect(contacts()).toEqual([]);
    b.owner.transform.localPositionZ = 5;
    expect(contacts()).toEqual([]);
    b.owner.transform.localPositionZ = 0.9;
    expect(contacts()).toEqual(['a<b', 'b<a']);
  });

  it('need a trigger and the filters of both sides, which are read again in every step', () => {
    const a = soldier('a', 0);
    const b = soldier('b', 0);
    a.collisionGroup = 2;
    b.canCollideWith = 4;
    expect(contacts()).toEqual([]);
    b.canCollideWith = 2;
    expect(contacts()).toEqual(['a<b', 'b<a']);
    a.canCollideWith = 0;
    expect(contacts()).toEqual([]);
    a.canCollideWith = -1;
    expect(contacts()).toEqual(['a<b', 'b<a']);
    put('c', RigidBody, 0).isTrigger = false;
    a.isTrigger = b.isTrigger = false;
    expect(contacts()).toEqual([]);
  });

  it('use the current position and scale of a fixed collider, also under a new parent', () => {
    soldier('a', 0);
    const saw = put('saw', StaticCollider, 3);
    const holder = new Node3D();
    scene.addChild(holder).addChild(saw.owner);
    expect(contacts()).toEqual([]);
    holder.transform.localScale = new Vec3(1, 1, 6);
    saw.owner.transform.localPositionZ = 0.58;
    expect(contacts()).toEqual(['a<saw', 'saw<a']);
  });

  it('are dropped if a listener of an earlier one disabled the collider or removed its node', () => {
    const gate = put('gate', StaticCollider, 0);
    const [a, b, c] = ['a', 'b', 'c'].map((name, i) => soldier(name, i * 0.01));
    for (const body of [a, b, c]) {
      body.canCollideWith = 1;
      body.collisionGroup = 2;
    }
    gate.canCollideWith = 2;
    gate.owner.getComponent(Spy)!.act = () => {
      gate.enabled = false;
    };
    expect(contacts()).toHaveLength(2);
    gate.enabled = true;
    gate.owner.getComponent(Spy)!.act = (other) => {
      for (const body of [a, b, c]) if (body !== other) body.owner.removeSelf();
      // Adds the nodes again at once: their contacts from before the removal must not be reported.
      for (const body of [a, b, c]) if (!body.owner.parent) scene.addChild(body.owner);
    };
    expect(contacts()).toHaveLength(2);
    gate.owner.getComponent(Spy)!.act = undefined;
    expect(contacts()).toHaveLength(4);
  });

  it('use the exact shape of rotated boxes and spheres', () => {
    const a = soldier('a', 0);
    const b = soldier('b', 0);
    // An edge of `b` points at a face of `a`: they touch while their centres are at most 0.5 + 0.707 apart.
    b.owner.transform.localRotationEulerY = 45;
    b.owner.transform.localPositionZ = 1.25;
    expect(contacts()).toEqual([]);
    b.owner.transform.localPositionZ = 1.2;
    expect(contacts()).toEqual(['a<b', 'b<a']);
    // At this distance along the diagonal, the corners of two unrotated boxes would touch, but spheres don't.
    a.colliderShape = new SphereShape(0.5);
    b.colliderShape = new SphereShape(0.5);
    b.owner.transform.localPosition = new Vec3(0.75, 0, 0.75);
    contacts();
    b.owner.transform.localPosition = new Vec3(0.7, 0, 0.7);
    expect(contacts()).toEqual(['a<b', 'b<a']);
    a.colliderShape = new BoxShape();
    b.owner.transform.localPosition = new Vec3(0.9, 0, 0.9);
    expect(contacts()).toEqual([]);
    b.owner.transform.localPosition = new Vec3(0.8, 0, 0.8);
    expect(contacts()).toEqual(['a<b', 'b<a']);
  });
});

describe('casts', () => {
  const hit = new Hit();
  const down = (x: number, z: number) => ({ from: new Vec3(x, 5, z), to: new Vec3(x, -195, z) });

  it('hit a collider at the current position of its node, and return point and normal', () => {
    const cell = soldier('cell', 0);
    expect(castNearest(world, down(20, 0), hit)).toBe(false);
    cell.owner.transform.localPositionX = 20;
    expect(castNearest(world, down(20, 0), hit)).toBe(true);
    expect(hit.collider).toBe(cell);
    expect(hit.point).toMatchObject({ x: 20, y: 0.5, z: 0 });
    expect(hit.normal).toMatchObject({ x: 0, y: 1, z: 0 });
    expect(hit.distance).toBe(4.5);
    expect(castNearest(world, down(0, 0), hit)).toBe(false);
  });

  it('return all hits within their length, nearest first, except colliders that they start in', () => {
    for (const z of [9, 3, 6, 0])
      put(`at ${z}`, StaticCollider, z, z === 6 ? new SphereShape() : new BoxShape());
    const hits = [new Hit(), new Hit(), new Hit(), new Hit(), new Hit()];
    castAll(world, { from: new Vec3(0, 0, 0), to: new Vec3(0, 0, 8.4) }, hits);
    expect(hits.map(({ collider, point }) => [collider?.owner.name, point.z])).toEqual([
      ['at 3', 2.5],
      ['at 6', 5.5],
    ]);
    expect(castAll(world, { from: new Vec3(5, 0, 0), to: new Vec3(5, 0, 9) }, hits)).toBe(false);
    expect(hits).toEqual([]);
  });

  it('are filtered by group and mask, or hit everything without them', () => {
    const wall = put('wall', StaticCollider, 0);
    wall.collisionGroup = 64;
    wall.canCollideWith = 512;
    const met = (group?: number, mask?: number) => castNearest(world, { ...down(0, 0), group, mask }, hit);
    expect([met(512, 64), met(512, 128), met(256, 64), met(-1, -1)]).toEqual([true, false, false, true]);
    wall.canCollideWith = 0;
    expect([met(512, 64), met()]).toEqual([false, true]);
  });

  it('hit a box without height from above, with a line and with a sphere', () => {
    const dock = put('dock', StaticCollider, 0, new BoxShape(new Vec3(2.2, 0, 2.2), new Vec3(0, 0, 0.1)));
    expect(castNearest(world, down(0, 0), hit)).toBe(true);
    const over = (x: number) => ({ from: new Vec3(x, 1, 0), to: new Vec3(x, 0, 0), radius: 0.5 });
    expect(castNearest(world, over(0), hit)).toBe(true);
    expect(hit.point.y).toBeCloseTo(0, 2);
    expect(hit.distance).toBeCloseTo(0.5, 2);
    expect(castNearest(world, over(1.5), hit)).toBe(true);
    expect(hit.point.x).toBeCloseTo(1.1, 5);
    expect(castNearest(world, over(1.7), hit)).toBe(false);
    dock.enabled = false;
    expect(castNearest(world, over(0), hit)).toBe(false);
  });

  it('find where a sphere that moves along a wall first touches it', () => {
    put('wall', StaticCollider, 0, new BoxShape(new Vec3(1, 1, 40)));
    const along = (to: number) => ({ from: new Vec3(1.2, 0, -15), to: new Vec3(to, 0, 15), radius: 0.5 });
    expect(castNearest(world, along(0.9), hit)).toBe(true);
    expect(hit.point.z).toBeCloseTo(5, 1);
    expect(castNearest(world, along(1.1), hit)).toBe(false);
  });

  const rod = new BoxShape(new Vec3(0.1, 0.1, 9));
  // A box with edges of length 1 moves from the origin along the x axis. Seen along this path, the rods are tilted by
  // 45 degrees.
  it.each([
    ['a box that lies higher', new BoxShape(), [5, 0.9, 0], [0, 0, 0], 4],
    ['no box above its path', new BoxShape(), [5, 1.1, 0], [0, 0, 0], null],
    ['a rotated box at its edge', new BoxShape(), [5, 0, 0], [0, 45, 0], 4.5 - Math.SQRT1_2],
    ['a ball', new SphereShape(0.5), [5, 0, 0], [0, 0, 0], 4],
    ['no ball beyond its corner', new SphereShape(0.5), [5, 0.9, 0.9], [0, 0, 0], null],
    ['a rod at the corner of the moving box', rod, [5, 0.5, -0.5], [-35, 45, 0], 4.5 - 0.1 * Math.SQRT1_2],
    ['no rod that passes close by an edge of the moving box', rod, [5, 0.6, -0.6], [-35, 45, 0], null],
  ])('of a moving box hit %s', (_what, shape, place, turn, distance) => {
    const { transform } = put('solid', StaticCollider, 0, shape).owner;
    transform.localPosition = Vec3.from(place);
    transform.localRotationEuler = Vec3.from(turn);
    const way = { from: new Vec3(0, 0, 0), to: new Vec3(10, 0, 0), size: new Vec3(1, 1, 1) };
    expect(castNearest(world, way, hit) && hit.distance).toEqual(
      distance === null ? false : expect.closeTo(distance),
    );
  });
});
