import { Matrix4, Quat, Vec3 } from '../../engine';
import { applyMatrix, type Node3D, type Transform } from '../../scene3d';

const matrix = new Matrix4();
const turn = new Quat();
const point = new Vec3();

/** Converts a point from a node's local space to world space. Without `useMatrix`, the node's scale is ignored. */
export function transformPoint(transform: Transform, local: Vec3, out: Vec3, useMatrix = false): Vec3 {
  if (useMatrix) applyMatrix(transform.worldMatrix, local, out);
  else {
    Vec3.transformQuat(local, transform.rotation, out);
    Vec3.add(out, transform.position, out);
  }
  return out;
}

export function inverseTransformPoint(transform: Transform, world: Vec3, out: Vec3): Vec3 {
  Matrix4.invert(transform.worldMatrix, matrix);
  applyMatrix(matrix, world, out);
  return out;
}

export function transformDirection(transform: Transform, local: Vec3, out: Vec3): void {
  Vec3.transformQuat(local, transform.rotation, out);
}

export function inverseTransformDirection(transform: Transform, world: Vec3, out: Vec3): void {
  Quat.invert(transform.rotation, turn);
  Vec3.transformQuat(world, turn, out);
}

/** Rotates the node about its local z axis so that its y axis points towards the target. */
export function lookAtZ(node: Node3D, target: Node3D): void {
  inverseTransformPoint(node.transform, target.transform.position, point);
  node.transform.rotateLocal(Vec3.FW, -Math.atan2(point.x, point.y));
}

/** Shortest rotation from a to b. Changes both vectors: scales the largest component to ±1, sets tiny ones to 0. */
export function fromToRotation(a: Vec3, b: Vec3, out: Quat): void {
  tidy(a);
  tidy(b);
  Quat.FromToRotation(a, b, out);
}

function tidy(v: Vec3): void {
  const largest = Math.max(Math.abs(v.x), Math.abs(v.y), Math.abs(v.z));
  if (largest === 0) return;
  const part = (n: number) => (Math.abs(n / largest) <= 0.001 ? 0 : n / largest);
  v.setValue(part(v.x), part(v.y), part(v.z));
}
