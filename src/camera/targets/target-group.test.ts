import { beforeEach, expect, it } from 'vitest';
import { Vec3 } from '../../engine';
import * as W from '../../framework';
import { Node3D } from '../../scene3d';
import { Box, Sphere } from './group-bounds';
import { TargetGroup } from './target-group';

let group: TargetGroup;
beforeEach(() => {
  const node = new Node3D();
  node.transform.position = new Vec3(1, 2, 3);
  group = node.addComponent(TargetGroup);
});

function join(x: number, weight = 1, radius = 0): Node3D {
  const node = new Node3D();
  node.transform.position = new Vec3(x, 0, 0);
  group.AddTarget(node, weight, radius);
  return node;
}

const at = () => {
  group.RefreshGroup();
  return group.GroupNode.transform.position.x;
};

it('a sphere contains every sphere that was added to it', () => {
  const random = (size: number) => (Math.random() - 0.5) * size;
  for (let run = 0; run < 200; run++) {
    const spheres = Array.from({ length: 4 }, () => {
      const sphere = new Sphere();
      sphere.center.setValue(random(10), random(10), random(10));
      sphere.radius = Math.random() * 5;
      return sphere;
    });
    const whole = new Sphere();
    spheres[0].cloneTo(whole);
    for (const sphere of spheres) whole.Encapsulate(sphere);
    for (const { center, radius } of spheres) {
      expect(W.Vec3.distance(center, whole.center) + radius).toBeLessThan(whole.radius + 1e-6);
    }
  }
});

it('stays in the middle of its members, or at their weighted average position', () => {
  join(0, 1, 1);
  const heavy = join(3, 1, 2);
  expect(at()).toBe(2);
  expect(group.BoundingSphere.radius).toBe(3);
  expect(group.BoundingBox).toMatchObject({ center: { x: 2 }, extent: { x: 3, y: 2 } });
  group.m_PositionMode = 1;
  group.m_Targets[1].weight = 3;
  expect(at()).toBe(2.25);
  heavy.destroy();
  expect(at()).toBe(0);
});

it('takes the average rotation of its members', () => {
  group.m_RotationMode = 1;
  for (const degrees of [100, 100, 100, 140]) join(0).transform.rotationEuler = new Vec3(0, degrees, 0);
  group.RefreshGroup();
  expect(group.GroupNode.transform.rotationEuler.y).toBeCloseTo(110);
});

it('stays where it is if no member has any weight', () => {
  join(5, 0, 1);
  expect([group.IsEmpty, at()]).toEqual([true, 1]);
});

it('removes the later entry of a node that was added twice', () => {
  const twice = join(0, 1);
  group.AddTarget(twice, 2, 0);
  group.RemoveTarget(twice);
  expect(group.m_Targets.map(({ weight }) => weight)).toEqual([1]);
  group.RemoveTarget(new Node3D());
  expect(group.m_Targets).toHaveLength(1);
});

it('measures angles, depths and bounding box of its members for an observer', () => {
  join(-10, 1, 1);
  join(10, 1, 1);
  group.RefreshGroup();
  const observer = new W.M4();
  const box = new Box();
  const [min, max, depths] = [new W.Vec2(), new W.Vec2(), new W.Vec2()];
  for (const [z, angle] of [
    [-10, 47.7],
    [20, 0],
  ]) {
    W.M4.compose(new Vec3(0, 0, z), W.Quat.I, W.Vec3.ONE, observer);
    W.M4.transpose(observer, observer);
    group.GetViewSpaceAngularBounds(observer, min, max, depths);
    expect([min.y, max.y]).toEqual([expect.closeTo(-angle, 1), expect.closeTo(angle, 1)]);
    expect([depths.x, depths.y]).toEqual(z < 0 ? [9, 11] : [0, 0]);
    group.GetViewBoundingBox(observer, box);
    expect(box).toMatchObject({ center: { x: 0, z: -z }, extent: { x: 11, y: 1, z: 1 } });
  }
});
