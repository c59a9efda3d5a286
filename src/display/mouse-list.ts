import type { Xy } from '../engine';
import { DisplayNode, isPointerEvent } from './display-node';
import { enters, takesPoint } from './hit-test';
import { stage } from './stage';

/**
 * A flat list of the nodes that listen for pointers, tested from the newest listener to the oldest, in place of the
 * walk through the display list. What lies on top doesn't matter.
 */
class MouseList {
  private readonly nodes: DisplayNode[] = [stage];
  private readonly above: DisplayNode[] = [];
  private readonly at: Xy = { x: 0, y: 0 };

  /** Once for each listener. */
  add(node: DisplayNode): void {
    if (node.touchable) this.nodes.push(node);
  }

  remove(node: DisplayNode): void {
    const place = this.nodes.indexOf(node);
    if (place >= 0) this.nodes.splice(place, 1);
  }

  readonly find = (x: number, y: number): DisplayNode | null => {
    for (let i = this.nodes.length - 1; i >= 0; i--) {
      const node = this.nodes[i];
      if (node.destroyed) this.nodes.splice(i, 1);
      else if (this.isHit(node, x, y)) return node;
    }
    return null;
  };

  /** From the root down: each parent may hide or cut off what is below it. */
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

/** From now on pointers find their nodes by the list. Gives the search for them. */
export function useMouseList(): (x: number, y: number) => DisplayNode | null {
  const list = new MouseList();
  const { on, off, offAll } = DisplayNode.prototype;
  DisplayNode.prototype.on = function (type, owner, fn) {
    if (isPointerEvent(type)) list.add(this);
    on.call(this, type, owner, fn);
  };
  DisplayNode.prototype.off = function (type, owner, fn) {
    if (isPointerEvent(type)) list.remove(this);
    off.call(this, type, owner, fn);
  };
  DisplayNode.prototype.offAll = function (type) {
    list.remove(this);
    offAll.call(this, type);
  };
  return list.find;
}
