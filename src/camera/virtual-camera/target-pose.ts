import type * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { TargetGroup } from '../targets/target-group';
import { TargetPoseCache } from '../targets/target-pose-cache';
import { VirtualCameraBase } from './virtual-camera-base';

/** Position and rotation of a target; for a virtual camera, those of its computed state. */
export class TargetPose {
  private node: Node3D | null = null;
  private camera: VirtualCameraBase | null = null;
  private group: TargetGroup | null = null;

  position(target: Node3D, out: W.Vec3): void {
    this.look(target);
    if (this.camera) this.camera.State.FinalPosition(out);
    else TargetPoseCache.GetTargetPosition(target, out);
  }

  rotation(target: Node3D, out: W.Quat): void {
    this.look(target);
    if (this.camera) this.camera.State.FinalOrientation(out);
    else TargetPoseCache.GetTargetRotation(target, out);
  }

  /** The target's `TargetGroup` component, null for a single node. */
  groupOf(target: Node3D): TargetGroup | null {
    this.look(target);
    return this.group;
  }

  /** Clears the target's cached components, which are looked up again at the next use. */
  forget(): void {
    this.node = null;
  }

  /** Looks up the target's components, unless they are known and still alive. */
  private look(target: Node3D): void {
    if (target === this.node && !this.camera?.destroyed && !this.group?.destroyed) return;
    this.node = target;
    this.camera = target.getComponent(VirtualCameraBase);
    this.group = target.getComponent(TargetGroup);
  }
}
