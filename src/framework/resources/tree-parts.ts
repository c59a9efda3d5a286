import type { Node3D } from '../../scene3d';

/** Children as they stood before one of them was lent out itself: from then on it is missing in its tree. */
const whole = new WeakMap<Node3D, readonly Node3D[]>();

export function partsOf(tree: Node3D): readonly Node3D[] {
  return whole.get(tree) ?? tree.children;
}

/** To be called before a child of a loaded tree is handed out. */
export function keepParts(tree: Node3D): void {
  if (!whole.has(tree)) whole.set(tree, [...tree.children]);
}
