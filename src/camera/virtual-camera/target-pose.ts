import type * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { TargetGroup } from '../targets/target-group';
import { TargetPoseCache } from '../targets/target-pose-cache';
import { VirtualCameraBase } from './virtual-camera-base';

/** Where a target stands and how it is turned. A target that is a virtual camera counts as what it shows. */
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

  /** The target stands for several nodes. */
  groupOf(target: Node3D): TargetGroup | null {
    this.look(target);
    return this.group;
  }

  /** The next look searches the target anew. */
  forget(): void {
    this.node = null;
  }

  /** Once for each new target, and again when what was found there is gone. */
  private look(target: Node3D): void {
    if (target === this.node && !this.camera?.destroyed && !this.group?.destroyed) return;
    this.node = target;
    this.camera = target.getComponent(VirtualCameraBase);
    this.group = target.getComponent(TargetGroup);
  }
}
