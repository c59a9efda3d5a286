import type { Node3D } from '../../engine';
import type * as W from '../../framework';
import { TargetPoseCache } from '../targets/target-pose-cache';
import { VirtualCameraBase } from './virtual-camera-base';

/** Where a target stands and how it is turned. A target that is a virtual camera counts as what it shows. */
export class TargetPose {
  private node: Node3D | null = null;
  private camera: VirtualCameraBase | null = null;

  position(target: Node3D, out: W.Vec3): void {
    const camera = this.cameraOn(target);
    if (camera) camera.State.FinalPosition(out);
    else TargetPoseCache.GetTargetPosition(target, out);
  }

  rotation(target: Node3D, out: W.Quat): void {
    const camera = this.cameraOn(target);
    if (camera) camera.State.FinalOrientation(out);
    else TargetPoseCache.GetTargetRotation(target, out);
  }

  /** Looked up once for each new target. */
  private cameraOn(target: Node3D): VirtualCameraBase | null {
    if (target !== this.node) {
      this.node = target;
      this.camera = target.getComponent(VirtualCameraBase);
    }
    return this.camera;
  }
}
