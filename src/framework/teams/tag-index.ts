import type { Node3D } from '../../scene3d';

/** Active nodes by tag, in the order in which they became active. Node activation keeps it current. */
export class TagIndex {
  static readonly _m = new Map<string, Set<Node3D>>();

  /** The live set: copy it before changing tags. */
  static Fs(tag: string): Set<Node3D> | undefined {
    return this._m.get(tag);
  }

  static F(tag: string): Node3D | undefined {
    return this._m.get(tag)?.values().next().value;
  }

  /** An active node moves to the end of its new tag's order. */
  static set(node: Node3D, tag: string): void {
    this.remove(node);
    node.tag = tag;
    if (node.activeInScene) this.add(node);
  }

  static get(node: Node3D): string {
    return node.tag;
  }

  /** For a node that has become active. */
  static add(node: Node3D): void {
    if (!node.tag) return;
    const nodes = this._m.get(node.tag);
    if (nodes) nodes.add(node);
    else this._m.set(node.tag, new Set([node]));
  }

  /** For a node that is no longer active. */
  static remove(node: Node3D): void {
    this._m.get(node.tag)?.delete(node);
  }
}
