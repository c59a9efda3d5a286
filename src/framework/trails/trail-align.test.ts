import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Vec3 } from '../../engine';
import { Camera, encodeShaderText, Node3D, PlainMaterial, Scene3D, type TrailRenderer } from '../../scene3d';
import { TrailSmokeShader } from '../materials/lit/trail-shaders';
import { ShaderSources } from '../shaders/shader-sources';
import { TrailFacing } from './aligned-trail';
import { TrailAlign } from './trail-align';

let scene: Scene3D;
let trail: TrailAlign;

beforeAll(() => {
  ShaderSources.IS();
  PlainMaterial.of('Trail');
  ShaderSources._PoS(encodeShaderText({ TrailSmokeShader: ['', ''] }));
  TrailSmokeShader.init();
});
beforeEach(() => {
  scene = new Scene3D();
  trail = new TrailAlign();
  trail.trail.minVertexDistance = 0.5;
  trail.trail.sharedMaterials = [new TrailSmokeShader()];
  scene.addChild(trail);
});

const points = () => (trail.trail as unknown as { points: TrailRenderer['points'] }).points.list;

test.each([
  [TrailFacing.camera, [0, 0, 0]],
  [TrailFacing.back, [0, 0, -1]],
  [TrailFacing.up, [0, 1, 0]],
  [TrailFacing.side, [-1, 0, 0]],
  [TrailFacing.ownUp, [-1, 0, 0]],
  [TrailFacing.ownRight, [0, 1, 0]],
  [TrailFacing.ownForward, [0, 0, -1]],
])('a trail of mode %s faces %s', (mode, facing) => {
  trail.SetAlign(mode);
  trail.transform.localRotationEuler = new Vec3(0, 0, 90);
  for (let i = 0; i < 3; i++) {
    trail.transform.localPositionX += 0.3;
    scene.runAnimators(0.1);
  }
  expect(points()).toHaveLength(2);
  const { x, y, z } = points()[1].facing;
  expect([x, y, z].map((value) => Math.round(value) + 0)).toEqual(facing);
  expect((trail.clone() as TrailAlign).trail.mode).toBe(mode);
});

test('a trail’s points are relative to its target, and only the smoke material supports a target', () => {
  const target = scene.addChild(new Node3D());
  trail.target = target;
  const step = () => {
    target.transform.localPositionX += 10;
    trail.transform.localPositionX += 11;
    scene.runAnimators(0.1);
    return points().map(({ x }) => Math.round(x));
  };
  expect([step(), step()]).toEqual([[1], [1, 2]]);
  expect(trail.trail.material).toMatchObject({ tag_pos: { x: 20 } });
  expect(() =>
    trail.ClearDo(null, () => {
      throw new Error('moved');
    }),
  ).toThrow('moved');
  expect([points().length, trail.trail.following]).toEqual([0, true]);
  target.destroy();
  expect(step()).toEqual([13]);

  const plain = new TrailAlign();
  plain.trail.sharedMaterials = [PlainMaterial.of('Trail')];
  plain.target = new Camera();
  expect(plain.target).toBeNull();
});
