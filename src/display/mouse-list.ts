import type { Xy } from '../engine';
import { DisplayNode } from './display-node';
import { enters, takesPoint } from './hit-test';
import { stage } from './stage';

/** Finds the topmost node under a pointer. Only checks nodes that receive pointers, not the whole display tree. */
class MouseList {
  private readonly nodes = new Set<DisplayNode>();
  private readonly above: DisplayNode[] = [];
  private readonly at: Xy = { x: 0, y: 0 };

  /** Adds or removes a node when its `solid` changes. The stage is left out: it receives every pointer event anyway. */
  readonly note = (node: DisplayNode): void => {
    if (node.solid && node !== stage) this.nodes.add(node);
    else this.nodes.delete(node);
  };

  readonly find = (x: number, y: number): DisplayNode | null => {
    let best: DisplayNode | null = null;
    for (const node of this.nodes) {
      if (node.destroyed) this.nodes.delete(node);
      else if (this.isHit(node, x, y) && (!best || isAbove(node, best))) best = node;
    }
    return best;
  };

  /**
   * True if the node receives pointers at this point of the stage. Checks all parents from the root down, since each
   * may be hidden or clip its children.
   */
  private isHit(node: DisplayNode, x: number, y: number): boolean {
    const { above, at } = this;
    above.length = 0;
    for (let next: DisplayNode | null = node; next; next = next.parent) above.push(next);
    const root = above[above.length - 1];
    if (root !== stage && root !== stage.behind) return false;
    at.x = x;
    at.y = y;
    while (above.length > 0) if (!enters(above.pop()!, at.x, at.y, at)) return false;
    return takesPoint(node, at.x, at.y);
  }
}

function depthOf(node: DisplayNode): number {
  let depth = 0;
  for (let next = node.parent; next; next = next.parent) depth += 1;
  return depth;
}

/** True if `a` is drawn after `b`. Children are drawn after their parents, and `stage` after `stage.behind`. */
function isAbove(a: DisplayNode, b: DisplayNode): boolean {
  const deeper = depthOf(a) - depthOf(b);
  let [one, other] = [a, b];
  for (let i = deeper; i > 0; i--) one = one.parent!;
  for (let i = deeper; i < 0; i++) other = other.parent!;
  if (one === other) return deeper > 0;
  while (one.parent !== other.parent) {
    one = one.parent!;
    other = other.parent!;
  }
  if (!one.parent) return one === stage;
  const { children } = one.parent;
  return children.indexOf(one) > children.indexOf(other);
}

/**
 * Creates a `MouseList` and returns its search function, which only finds nodes that become `solid` after this call.
 */
export function useMouseList(): (x: number, y: number) => DisplayNode | null {
  const list = new MouseList();
  DisplayNode.solidChanged = list.note;
  return list.find;
}
