import { describe, expect, it } from 'vitest';
import { Quat, Vec3 } from '../../engine';
import { Node3D } from './node';

function expectNear(v: Vec3, x: number, y: number, z: number) {
  for (const [value, wanted] of [
    [v.x, x],
    [v.y, y],
    [v.z, z],
  ]) {
    expect(value).toBeCloseTo(wanted, 6);
  }
}

function pair() {
  const parent = new Node3D();
  const child = new Node3D();
  parent.addChild(child);
  return { parent: parent.transform, child: child.transform, parentNode: parent, childNode: child };
}

describe('world values', () => {
  it('follow the parents and can be set below a rotated and scaled parent', () => {
    const { parent, child } = pair();
    child.localPosition = new Vec3(0, 0, 1);
    expectNear(child.position, 0, 0, 1);
    parent.position = new Vec3(10, 0, 0);
    parent.localScale = new Vec3(2, 2, 2);
    parent.localRotationEulerY = 90;
    expectNear(child.position, 12, 0, 0);
    expectNear(child.scale, 2, 2, 2);

    child.position = new Vec3(10, 4, 0);
    expectNear(child.localPosition, 0, 2, 0);
    child.rotationEuler = new Vec3(0, 0, 0);
    expectNear(child.localRotationEuler, 0, -90, 0);
    child.scale = new Vec3(1, 3, 1);
    expectNear(child.localScale, 0.5, 1.5, 0.5);
  });

  it('can be changed in place and assigned back', () => {
    const { child, parent } = pair();
    parent.localPositionY = 1;
    const place = child.position;
    place.x = 4;
    child.position = place;
    expectNear(child.localPosition, 4, 0, 0);
    const local = child.localPosition;
    local.z = 2;
    child.localPosition = local;
    expectNear(child.position, 4, 1, 2);
  });

  it('change when a node gets another parent', () => {
    const { parentNode, childNode, child } = pair();
    parentNode.transform.localPositionX = 3;
    expectNear(child.position, 3, 0, 0);
    const version = child.version;
    childNode.removeSelf();
    expect(child.version).toBeGreaterThan(version);
    expectNear(child.position, 0, 0, 0);
  });

  it('raise `version` with the first change after each read', () => {
    const { parent, child } = pair();
    const seen = child.version;
    expect(child.version).toBe(seen);
    parent.localPositionX = 1;
    const next = child.version;
    expect(next).toBeGreaterThan(seen);
    parent.localPositionX = 2;
    expect(child.version).toBeGreaterThan(next);
  });
});

describe('angles', () => {
  it('can grow beyond 360 degrees, in the world too', () => {
    const { parent, child } = pair();
    parent.localRotationEuler = new Vec3(10, 20, 30);
    for (let i = 0; i < 40; i++) child.localRotationEulerX += 10;
    expect(child.localRotationEulerX).toBe(400);
    for (let i = 0; i < 40; i++) {
      const angles = child.rotationEuler;
      angles.x = 10 * (i + 1);
      child.rotationEuler = angles;
    }
    expect(child.rotationEuler.x).toBe(400);
  });

  it('are computed from a rotation if that was set', () => {
    const { child } = pair();
    child.localRotation = new Quat(0, 1, 0, 0);
    expectNear(child.localRotationEuler, 0, 180, 0);
    child.localRotation = new Quat(0, 0, 0, -1);
    expectNear(child.localRotationEuler, 0, 0, 0);
  });
});

it('looks along its -z at a target', () => {
  const { parent, child } = pair();
  parent.localRotationEulerY = 50;
  child.localPosition = new Vec3(1, 2, 3);
  const { x, y, z } = child.position;
  child.lookAt(new Vec3(x, y, z + 5), Vec3.UP as Vec3);
  expectNear(child.getForward(new Vec3()), 0, 0, 1);
  expectNear(child.getUp(new Vec3()), 0, 1, 0);
  expectNear(child.getRight(new Vec3()), -1, 0, 0);
  child.lookAt(child.position, Vec3.UP as Vec3);
  expectNear(child.getForward(new Vec3()), 0, 0, 1);
});
