import { nodeSteps } from '../../../scene3d';
import { TagIndex } from '../../teams/tag-index';

/** Nodes take their tag from their file and hand it on to clones; active ones stand in the tag index. */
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
