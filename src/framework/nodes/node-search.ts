import { type Component, MeshRenderer, type Node3D } from '../../scene3d';

/** Which children a walk visits: by one key or all keys that their names contain, or equal. */
export interface NameFilter {
  keys: string[];
  /** Off: the name must be the key. */
  contains?: boolean;
  /** Every key must fit. */
  all?: boolean;
}

function fits(name: string, key: string, contains: boolean): boolean {
  return contains ? name.includes(key) : name === key;
}

/** A missing node fits nothing. */
export function passes(
  node: { name: string } | null | undefined,
  { keys, contains = true, all = false }: NameFilter,
): boolean {
  if (!node) return false;
  const test = (key: string) => fits(node.name, key, contains);
  return all ? keys.length > 0 && keys.every(test) : keys.some(test);
}

/** Nodes of the 3D tree and of the 2D stage alike. */
interface TreeNode<T> {
  name: string;
  readonly children: readonly T[];
}

/** First descendant of this name; a node comes before its children, the start node is not asked. */
export function find<T extends TreeNode<T>>(node: T | null, name: string, contains = false): T | null {
  for (const child of node?.children ?? []) {
    const found = fits(child.name, name, contains) ? child : find(child, name, contains);
    if (found) return found;
  }
  return null;
}

/** All descendants that fit one of the names, in the same order. */
export function findAll(node: Node3D | null, names: string[], contains = false): Node3D[] {
  const found: Node3D[] = [];
  const visit = (parent: Node3D) => {
    for (const child of parent.children) {
      if (names.some((name) => fits(child.name, name, contains))) found.push(child);
      visit(child);
    }
  };
  if (node) visit(node);
  return found;
}

/** The mesh node nearest to the top, the start node included. */
export function findFirstMesh(node: Node3D): Node3D | null {
  const waiting = [node];
  for (const next of waiting) {
    if (next.getComponent(MeshRenderer)) return next;
    waiting.push(...next.children);
  }
  return null;
}

export function findParent(node: Node3D, name: string): Node3D | null {
  let above = node.parent;
  while (above && above.name !== name) above = above.parent;
  return above;
}

/** The node's component of the class, or that of the nearest ancestor with one. */
export function findComponentAbove<T extends Component>(node: Node3D, type: abstract new () => T): T | null {
  for (let at: Node3D | null = node; at; at = at.parent) {
    const found = at.getComponent(type);
    if (found) return found;
  }
  return null;
}

/** Place of the first direct child of this name; -1 for none. */
export function childIndex(node: Node3D | null, name: string): number {
  return node && !node.destroyed ? node.children.findIndex((child) => child.name === name) : -1;
}

/** `deep` goes on below every child, also below those that the filter leaves out. */
export function eachChild(
  node: Node3D,
  caller: unknown,
  fn: (child: Node3D, index: number) => void,
  filter: NameFilter | null = null,
  deep = false,
): void {
  [...node.children].forEach((child, index) => {
    if (!filter || passes(child, filter)) fn.call(caller, child, index);
    if (deep) eachChild(child, caller, fn, filter, deep);
  });
}
