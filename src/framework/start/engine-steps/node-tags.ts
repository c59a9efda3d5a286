import { nodeSteps } from '../../../scene3d';
import { TagIndex } from '../../teams/tag-index';

/** Gives 3D nodes tags, read from scene files and copied to clones. `TagIndex` lists the active nodes by tag. */
export function installNodeTags(): void {
  const { parse, copy, activate, deactivate } = nodeSteps;
  nodeSteps.parse = (node, props, file) => {
    parse(node, props, file);
    node.tag = props.tag ?? '';
  };
  nodeSteps.copy = (from, to) => {
    copy(from, to);
    to.tag = from.tag;
  };
  nodeSteps.activate = (node) => {
    activate(node);
    TagIndex.add(node);
  };
  nodeSteps.deactivate = (node) => {
    deactivate(node);
    TagIndex.remove(node);
  };
}
