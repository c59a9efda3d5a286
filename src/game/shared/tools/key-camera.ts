import { Vec3 } from '../../../engine';
import type { Node3D } from '../../../scene3d';

/** Steps along the node's own x and z axes for the keys W, S, A and D, by key code. */
const STEPS: Record<number, readonly [x: number, z: number] | undefined> = {
  87: [0, 1],
  83: [0, -1],
  65: [1, 0],
  68: [-1, 0],
};
/** Rotations about the x and y axes for the arrow keys up, down, left and right, by key code. */
const TURNS: Record<number, readonly [x: number, y: number] | undefined> = {
  38: [-1, 0],
  40: [1, 0],
  37: [0, 1],
  39: [0, -1],
};

/** Lets a developer move a node with W, A, S, D and turn it with the arrow keys. */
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
