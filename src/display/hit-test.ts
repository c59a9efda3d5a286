import type { Xy } from '../engine';
import { insideBox } from './box';
import type { DisplayNode } from './display-node';

const local: Xy = { x: 0, y: 0 };

/** Converts a point from the parent's coordinates to the node's. False if node and children ignore pointers there. */
export function enters(node: DisplayNode, x: number, y: number, out: Xy): boolean {
  if (!node.visible || !node.touchable || node.scaleX === 0 || node.scaleY === 0) return false;
  node.fromParent(x, y, out);
  return !node.clip || insideBox(node.clip, out.x, out.y);
}

/** True if the node's own box receives pointers at this point, given in the node's coordinates. */
export const takesPoint = (node: DisplayNode, x: number, y: number): boolean =>
  node.solid && x >= 0 && y >= 0 && x < node.width && y < node.height;

/** Topmost of `node` and its descendants that receives pointers at (x, y), in the coordinates of the node's parent. */
export function hitTest(node: DisplayNode, x: number, y: number): DisplayNode | null {
  if (!enters(node, x, y, local)) return null;
  const { x: innerX, y: innerY } = local;
  const { children } = node;
  for (let at = children.length - 1; at >= 0; at--) {
    const hit = hitTest(children[at], innerX, innerY);
    if (hit) return hit;
  }
  return takesPoint(node, innerX, innerY) ? node : null;
}
