import { classes } from '../../engine';
import { Component } from '../tree/component';
import { InitialTransform } from '../tree/initial-transform';
import type { Node3D } from '../tree/node';
import { nodeSteps } from '../tree/node-steps';
import { Scene3D } from '../tree/scene';
import type { ComponentRecord, NodeRecord } from './hierarchy-file';
import { nodeTypes } from './node-types';

/** Lets nodes and components look up other nodes and resources while they read their records. */
export interface FileContext {
  /** Node with the given `instanceID` in the file that is being read. */
  node(id: number): Node3D | undefined;
  /** Loaded resource for a path as written in the file; null if loading failed. */
  resource(path: string | undefined): unknown;
}

/** Steps of building a node tree. The framework replaces some of them, so always call them through this object. */
export const hierarchySteps = {
  /** Creates a node of the record's type without setting its properties. Also adds static mesh nodes to `statics`. */
  createNode(record: NodeRecord, statics?: Node3D[]): Node3D {
    const type = nodeTypes.get(record.type);
    if (!type) throw new Error('Utils3D:unidentified class type in (.lh) file.');
    const node = new type();
    if (record.type === 'MeshSprite3D' && record.props?.isStatic) statics?.push(node);
    return node;
  },

  /** Reads a node's properties, then its children, then its components, which may need the complete children. */
  fillNode(record: NodeRecord, node: Node3D, file: FileContext): void {
    nodeSteps.parse(node, record.props ?? {}, file);
    node._TIV = new InitialTransform(node.transform);
    record.child?.forEach((child, i) => {
      hierarchySteps.fillNode(child, node.children[i], file);
    });
    for (const entry of record.components ?? []) hierarchySteps.addComponent(entry, node, file);
  },

  addComponent(entry: ComponentRecord, node: Node3D, file: FileContext): void {
    const type = classes.find(entry.type);
    if (!type || !(type.prototype instanceof Component)) return;
    const component = node.addComponent(type as new () => Component);
    component.enabled = entry.enabled ?? true;
    component._parse?.(entry, file);
  },
};

/** Builds a node tree. All nodes are created before any record is read, as records may refer to any node. */
export function buildHierarchy(
  root: NodeRecord,
  resource: FileContext['resource'] = () => null,
  statics?: Node3D[],
): Node3D {
  const byId = new Map<number, Node3D>();
  const node = createTree(root, byId, statics);
  hierarchySteps.fillNode(root, node, { node: (id) => byId.get(id), resource });
  return node;
}

function createTree(record: NodeRecord, byId: Map<number, Node3D>, statics?: Node3D[]): Node3D {
  const node = hierarchySteps.createNode(record, statics);
  if (node instanceof Scene3D) node.running = false;
  for (const child of record.child ?? []) node.addChild(createTree(child, byId, statics));
  if (record.instanceID !== undefined) byId.set(record.instanceID, node);
  return node;
}
