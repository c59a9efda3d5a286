import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps } from '../files/hierarchy-file';
import type { Node3D } from './node';

/** Number of nodes that are active in a scene now. Only read by measuring tools. */
export const nodeCount = { active: 0 };

/** Steps of a node's life that the framework wraps in its own functions. Always call them through this object. */
export const nodeSteps = {
  /** Called when a node has become active in a scene, before its components are enabled. */
  activate(_node: Node3D): void {
    nodeCount.active++;
  },
  /** Called when a node is no longer active in a scene, before its components are disabled. */
  deactivate(_node: Node3D): void {
    nodeCount.active--;
  },
  /** Fills a node from its record in a hierarchy file. */
  parse(node: Node3D, props: NodeProps, file: FileContext): void {
    node.readProps(props, file);
  },
  /** Copies a node's own values and components to its clone, whose children are already complete. */
  copy(from: Node3D, to: Node3D): void {
    from.copyTo(to);
  },
  /** True if cameras may use colours above 1. */
  acceptsHDR(): boolean {
    return true;
  },
};
