import { beforeEach, describe, expect, it } from 'vitest';
import { BoxShape, Hit, StaticCollider } from '../../collision';
import { Vec3 } from '../../engine';
import { Camera, Node3D } from '../../scene3d';
import { FrameworkScene } from '../scenes/framework-scene';
import { StageSlot } from '../scenes/stage-slot';
import { StageStore } from '../scenes/stage-store';
import { stageFor } from '../scenes/stage-targets';
import { CollisionLayers } from './collision-layers';
import { readLayerTable } from './layer-table';
import { PhysicsKind } from './physics-kind';

let scene: FrameworkScene;
beforeEach(() => {
  scene = new FrameworkScene();
  CollisionLayers.setPL({ li: [0, 4, 9], ln: ['Default', 'x', 'Piece'], lm: '000100' }, scene);
  StageStore.cleanTrust(StageSlot.MAIN);
});

describe('layer look-ups', () => {
  it('work by name and number, and return -1 for unknown layers', () => {
    const { gGroup, gMask } = CollisionLayers;
    expect([gGroup(scene, 'Piece'), gGroup(scene, 9), gMask(scene, 'Piece')]).toEqual([4, 4, 2]);
    expect([gGroup(scene, 'Water'), gMask(scene, 'x'), gGroup(new FrameworkScene(), 'Piece')]).toEqual([
      -1, -1, -1,
    ]);
    expect(gGroup(scene, 3)).toBeUndefined();
  });

  it('move a node with its own colliders, but keep the mask of those already in the group', () => {
    const node = scene.addChild(new Node3D());
    const low = node.addChild(new Node3D()).addComponent(StaticCollider);
    const own = node.addComponent(StaticCollider);
    const fitting = node.addComponent(StaticCollider);
    fitting.collisionGroup = 4;
    CollisionLayers.sGM(node, 'Piece');
    expect(node.layer).toBe(9);
    expect([own, fitting, low].map((one) => [one.collisionGroup, one.canCollideWith])).toEqual([
      [4, 2],
      [4, -1],
      [1, -1],
    ]);
    expect(() => CollisionLayers.sGM(node, 'Water')).toThrow('no collision layer "Water"');
    expect(() => CollisionLayers.sGM(new Node3D(), 'Water')).not.toThrow();
  });

  it('also read a record of bits and masks, if both name the same layers', () => {
    const record = { A_category: 2, B_group: 8, A_mask: 8, B_mask: 0 };
    CollisionLayers.setPL(record, scene);
    expect([CollisionLayers.gGroup(scene, 'B'), CollisionLayers.gMask(scene, 'A')]).toEqual([8, 8]);
    expect(scene.phy_lm?.[3][1]).toBe(true);
    CollisionLayers.setPL({ ...record, C_mask: 1 }, scene);
    expect([CollisionLayers.gGroup(scene, 'B'), scene.phy_cm]).toEqual([-1, false]);
  });
});

it('lets layers collide as the table says, in both directions', () => {
  const rules = readLayerTable({ li: [0, 6, 8, 9], ln: ['Default', 'Road', 'Role', ''], lm: '0000110000' });
  expect(rules.phy_g).toEqual({ 0: 1, 6: 2, 8: 4, 9: 8 });
  expect(rules.phy_m).toEqual({ 0: 0, 6: 12, 8: 2, 9: 2 });
  expect(rules.phy_n).toEqual({ Default: 0, Road: 6, Role: 8 });
});

describe('casts', () => {
  function piece(x: number, group: number, mask: number): void {
    const collider = scene.addChild(new Node3D()).addComponent(StaticCollider);
    collider.colliderShape = new BoxShape();
    collider.collisionGroup = group;
    collider.canCollideWith = mask;
    collider.owner.transform.localPositionX = x;
  }
  const ray = { origin: new Vec3(0, 5, 0), direction: new Vec3(0, -3, 0) };

  it('hit only colliders that collide with the layer, and need a scene with layers', () => {
    const hits: Hit[] = [];
    piece(0, 2, 4);
    piece(0, 2, 1);
    expect(CollisionLayers.rayGM(ray, 5, 'Piece', hits, true, scene)).toBe(true);
    expect(hits).toHaveLength(1);
    expect(CollisionLayers.rayGM(ray, 4, 'Piece', hits, true, scene)).toBe(false);
    expect(CollisionLayers.rayGM(ray, 5, 'Piece', new Hit())).toBe(false);
  });

  it('round the radius of a sphere down to tenths', () => {
    const hit = new Hit();
    const met = (radius: number) => CollisionLayers.sphereGM(radius, ray, 5, hit, 'Piece', false, scene);
    piece(0.93, 2, 4);
    expect(met(0.44)).toBe(false);
    piece(0.58, 2, 4);
    expect(met(0.04)).toBe(true);
  });

  it('move a sphere by a multiple of the direction of the ray', () => {
    const hit = new Hit();
    const met = (times: number) => CollisionLayers.sphereGM(0.1, ray, times, hit, 'Piece', false, scene);
    piece(0, 2, 4);
    expect([met(1.4), met(1.5)]).toEqual([false, true]);
  });

  it('start at the camera and go through a point of the screen', () => {
    const camera = new Camera();
    scene.addChild(camera);
    camera.transform.localPosition = new Vec3(0, 10, 0);
    camera.transform.localRotationEulerX = -90;
    piece(0, 2, 4);
    Object.assign(stageFor(StageSlot.MAIN), { scene3D: scene, camera });
    const hit = new Hit();
    expect(CollisionLayers.camGM({ x: 320, y: 569 }, 'Piece', hit)).toBe(true);
    expect(hit.point.y).toBeCloseTo(0.5);
    expect(CollisionLayers.camGM({ x: 0, y: 569 }, 'Piece', hit)).toBe(false);
  });
});

it('calls back at every start, but keeps the kinds of physics of the first', () => {
  const done: unknown[] = [];
  const context = {};
  const note = function (this: object) {
    done.push(this);
  };
  CollisionLayers.init({ main: PhysicsKind.Space }, context, note);
  CollisionLayers.init({ main: PhysicsKind.Flat }, context, note);
  expect(done).toEqual([context, context]);
  expect([CollisionLayers.MAIN, CollisionLayers.SE]).toEqual([PhysicsKind.Space, PhysicsKind.Space]);
});
