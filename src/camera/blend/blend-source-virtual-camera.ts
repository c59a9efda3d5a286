import type { Xyz } from '../../engine';
import { CameraState } from '../state/camera-state';
import type { CameraBlend } from './camera-blend';
import type { RigCamera } from './rig-camera';

/** Wraps a running blend as a camera, so that another blend can start from it. */
export class BlendSourceVirtualCamera implements RigCamera {
  readonly Name = '(blend)';
  readonly Description = null;
  readonly VirtualCameraGameObject = null;
  readonly ParentCamera = null;
  readonly Priority = 0;
  readonly State = new CameraState();

  constructor(public Blend: CameraBlend | null = null) {}

  get IsValid(): boolean {
    return this.Blend?.IsValid ?? false;
  }

  IsLiveChild(camera: RigCamera): boolean {
    return this.Blend?.CamA === camera || this.Blend?.CamB === camera;
  }

  UpdateCameraState(worldUp: Xyz, deltaTime: number): void {
    this.Blend?.UpdateCameraState(worldUp, deltaTime);
    this.Blend?.State(this.State);
  }

  CalculateNewState(_deltaTime: number, out: CameraState): void {
    this.State.cloneTo(out);
  }

  // Empty: the rig calls these methods on the blended cameras directly.
  InternalUpdateCameraState(): void {}
  OnTransitionFromCamera(): void {}
  OnTargetObjectWarped(): void {}
}
