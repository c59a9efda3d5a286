import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps } from '../files/hierarchy-file';
import type { Node3D } from './node';

/** For a look from outside: nodes that are active in a scene now. */
export const nodeCount = { active: 0 };

/**
 * Steps that the framework extends when it starts. They are looked up at every call: a replacement keeps the
 * step that it found, and calls it.
 */
export const nodeSteps = {
  /** The node has just become active in a scene; runs before its components are enabled. */
  activate(_node: Node3D): void {
    nodeCount.active++;
  },
  /** The node is not active in a scene any more; runs before its components are disabled. */
  deactivate(_node: Node3D): void {
    nodeCount.active--;
  },
  /** Fills a node from its record in a hierarchy file. */
  parse(node: Node3D, props: NodeProps, file: FileContext): void {
    node.readProps(props, file);
  },
  /** Copies to a clone what the node itself holds, with its components; the children are there already. */
  copy(from: Node3D, to: Node3D): void {
    from.copyTo(to);
  },
  /** Whether a camera may switch to finer colours. */
  acceptsHDR(): boolean {
    return true;
  },
};
