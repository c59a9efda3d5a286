import type { Node3D } from '../../engine';
import type * as W from '../../framework';

/** The one place where the rig reads how a node stands in the world. */
export class TargetPoseCache {
  static GetTargetPosition(node: Node3D, out: W.Vec3): void {
    node.transform.position.cloneTo(out);
  }

  static GetTargetRotation(node: Node3D, out: W.Quat): void {
    node.transform.rotation.cloneTo(out);
  }
}
