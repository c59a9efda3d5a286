import { type ComponentRecord, hierarchySteps, type Node3D, type NodeRecord, nodeSteps } from '../../scene3d';

const NO_FILE = { node: () => undefined, resource: () => null };

/**
 * Creates a node tree from an older file format without node ids. A node's own properties are set last. `statics`
 * collects the mesh nodes that never move.
 */
export function nodeFromRecord(record: NodeRecord, statics?: Node3D[]): Node3D {
  const node = hierarchySteps.createNode(record, statics);
  for (const child of record.child ?? []) node.addChild(nodeFromRecord(child, statics));
  for (const entry of (record.components ?? []) as ComponentRecord[]) {
    hierarchySteps.addComponent(entry, node, NO_FILE);
  }
  nodeSteps.parse(node, record.props ?? {}, NO_FILE);
  return node;
}
