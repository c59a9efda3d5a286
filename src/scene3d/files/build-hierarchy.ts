import { classes } from '../../engine';
import { Component } from '../tree/component';
import { InitialTransform } from '../tree/initial-transform';
import type { Node3D } from '../tree/node';
import { nodeSteps } from '../tree/node-steps';
import { Scene3D } from '../tree/scene';
import type { ComponentRecord, NodeRecord } from './hierarchy-file';
import { nodeTypes } from './node-types';

/** What nodes and components can ask for while they read their records. */
export interface FileContext {
  /** Node of the same file by its "instanceID". */
  node(id: number): Node3D | undefined;
  /** What the file names by this path; it is loaded by now, or null when that failed. */
  resource(path: string | undefined): unknown;
}

/** Steps of the build that may be replaced; they are looked up at every call. */
export const hierarchySteps = {
  /** `statics` collects the mesh nodes that never move, when the caller gives it. */
  createNode(record: NodeRecord, statics?: Node3D[]): Node3D {
    const type = nodeTypes.get(record.type);
    if (!type) throw new Error('Utils3D:unidentified class type in (.lh) file.');
    const node = new type();
    if (record.type === 'MeshSprite3D' && record.props?.isStatic) statics?.push(node);
    return node;
  },

  /** Own values first, then the nodes below, then the components: they find those of their children complete. */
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

/** The whole tree stands before anything in it reads its record. A scene is not live yet when it is done. */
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
