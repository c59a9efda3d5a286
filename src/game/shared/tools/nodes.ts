import type { Node3D } from '../../../scene3d';

/** First node of a tree that passes the test, depth first, beginning with the root itself. */
export function findOneByFun(
  caller: object | null,
  node: Node3D,
  test: (node: Node3D) => boolean,
): Node3D | null {
  if (test.call(caller, node) === true) return node;
  for (const child of node.children) {
    const found = findOneByFun(caller, child, test);
    if (found) return found;
  }
  return null;
}

export const findOneChild = (name: string, node: Node3D): Node3D | null =>
  findOneByFun(null, node, (one) => one.name === name);

/** Finds the first node with each name, in tree order. For a name listed twice, finds the first two nodes with it. */
export function findEach(names: readonly string[], root: Node3D): Node3D[] {
  const left = [...names];
  const found: Node3D[] = [];
  findOneByFun(null, root, (node) => {
    const at = left.indexOf(node.name);
    if (at >= 0) {
      left.splice(at, 1);
      found.push(node);
    }
    return left.length === 0;
  });
  return found;
}
