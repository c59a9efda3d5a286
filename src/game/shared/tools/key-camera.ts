import { Vec3 } from '../../../engine';
import type { Node3D } from '../../../scene3d';

/** Key codes: steps along the node's own x and z, then turns about x and y. */
const STEPS: Record<number, readonly [x: number, z: number] | undefined> = {
  87: [0, 1],
  83: [0, -1],
  65: [1, 0],
  68: [-1, 0],
};
const TURNS: Record<number, readonly [x: number, y: number] | undefined> = {
  38: [-1, 0],
  40: [1, 0],
  37: [0, 1],
  39: [0, -1],
};

/** Lets a developer fly a node about with W, A, S, D and the arrow keys. */
export function bindingTestKey(_caller: object | null, node: Node3D, step: number, angleStep: number): void {
  const angles = node.transform.localRotationEuler.clone();
  window.addEventListener('keydown', ({ keyCode }) => {
    const [x, z] = STEPS[keyCode] ?? [0, 0];
    const way = new Vec3(x * step, 0, z * step);
    Vec3.transformQuat(way, node.transform.localRotation, way);
    Vec3.add(node.transform.localPosition, way, way);
    node.transform.localPosition = way;
    const [turnX, turnY] = TURNS[keyCode] ?? [0, 0];
    angles.setValue(angles.x + turnX * angleStep, angles.y + turnY * angleStep, angles.z);
    node.transform.localRotationEuler = angles;
  });
}
