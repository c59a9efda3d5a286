import { type Component, MeshRenderer, type Node3D } from '../../scene3d';

/** Filter for nodes by name. By default, the name has to contain one of the keys. */
export interface NameFilter {
  keys: string[];
  /** False: the name has to equal the key. */
  contains?: boolean;
  /** True: all keys have to match. */
  all?: boolean;
}

function fits(name: string, key: string, contains: boolean): boolean {
  return contains ? name.includes(key) : name === key;
}

/** Whether a node matches the filter; a missing node never does. */
export function passes(
  node: { name: string } | null | undefined,
  { keys, contains = true, all = false }: NameFilter,
): boolean {
  if (!node) return false;
  const test = (key: string) => fits(node.name, key, contains);
  return all ? keys.length > 0 && keys.every(test) : keys.some(test);
}

/** Any tree node, 3D or 2D. */
interface TreeNode<T> {
  name: string;
  readonly children: readonly T[];
}

/** First descendant with this name, searched depth-first. The start node itself isn't checked. */
export function find<T extends TreeNode<T>>(node: T | null, name: string, contains = false): T | null {
  for (const child of node?.children ?? []) {
    const found = fits(child.name, name, contains) ? child : find(child, name, contains);
    if (found) return found;
  }
  return null;
}

/** All descendants with one of the names, in depth-first order. */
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

/** The node itself if it has a mesh, otherwise its nearest descendant with a mesh (breadth-first search). */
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

/** Component of this class on the node, or on the nearest ancestor that has one. */
export function findComponentAbove<T extends Component>(node: Node3D, type: abstract new () => T): T | null {
  for (let at: Node3D | null = node; at; at = at.parent) {
    const found = at.getComponent(type);
    if (found) return found;
  }
  return null;
}

/** Index of the first direct child with this name; -1 if there is none. */
export function childIndex(node: Node3D | null, name: string): number {
  return node && !node.destroyed ? node.children.findIndex((child) => child.name === name) : -1;
}

/** Calls the function for each child that matches the filter; with `deep`, for each descendant that does. */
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
