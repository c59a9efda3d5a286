import type { Xy } from '../engine';
import { insideBox } from './box';
import type { DisplayNode } from './display-node';

const local: Xy = { x: 0, y: 0 };

/** The topmost node that takes a pointer at (x, y), in the coordinates of the given node's parent. */
export function hitTest(node: DisplayNode, x: number, y: number): DisplayNode | null {
  if (!node.visible || !node.touchable || node.scaleX === 0 || node.scaleY === 0) return null;
  const { x: innerX, y: innerY } = node.fromParent(x, y, local);
  if (node.clip && !insideBox(node.clip, innerX, innerY)) return null;
  const { children } = node;
  for (let at = children.length - 1; at >= 0; at--) {
    const hit = hitTest(children[at], innerX, innerY);
    if (hit) return hit;
  }
  const inside = innerX >= 0 && innerY >= 0 && innerX < node.width && innerY < node.height;
  return node.solid && inside ? node : null;
}
