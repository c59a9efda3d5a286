import type { CameraState } from '../state/camera-state';
import type { RigCamera } from './rig-camera';

/** Lets a shot that stands still be a camera from which a blend starts. */
export class FixedStateCamera implements RigCamera {
  readonly Description = '';
  readonly VirtualCameraGameObject = null;
  readonly ParentCamera = null;
  readonly IsValid = true;

  constructor(
    public State: CameraState,
    readonly Name: string,
  ) {}

  ReplaceState(state: CameraState): void {
    this.State = state;
  }

  IsLiveChild(): boolean {
    return false;
  }

  // Nothing ever changes here.
  UpdateCameraState(): void {}
  InternalUpdateCameraState(): void {}
  OnTransitionFromCamera(): void {}
  OnTargetObjectWarped(): void {}
}
