import type { Node3D } from '../../scene3d';

/** Active nodes by tag, in the order in which they became active. */
export class TagIndex {
  static readonly _m = new Map<string, Set<Node3D>>();

  /** Active nodes with the tag. This is the index's own set: copy it before a loop that changes tags. */
  static Fs(tag: string): Set<Node3D> | undefined {
    return this._m.get(tag);
  }

  static F(tag: string): Node3D | undefined {
    return this._m.get(tag)?.values().next().value;
  }

  /** Changes a node's tag. If the node is active, it comes last among the nodes with the new tag. */
  static set(node: Node3D, tag: string): void {
    this.remove(node);
    node.tag = tag;
    if (node.activeInScene) this.add(node);
  }

  static get(node: Node3D): string {
    return node.tag;
  }

  /** Adds a node that has become active. */
  static add(node: Node3D): void {
    if (!node.tag) return;
    const nodes = this._m.get(node.tag);
    if (nodes) nodes.add(node);
    else this._m.set(node.tag, new Set([node]));
  }

  /** Removes a node that is no longer active. */
  static remove(node: Node3D): void {
    this._m.get(node.tag)?.delete(node);
  }
}
