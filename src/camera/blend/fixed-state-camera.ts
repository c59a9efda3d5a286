import type { CameraState } from '../state/camera-state';
import type { RigCamera } from './rig-camera';

/** Wraps a fixed `CameraState` as a camera, so that a blend can start from it. */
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

  // Empty: the state never changes.
  UpdateCameraState(): void {}
  InternalUpdateCameraState(): void {}
  OnTransitionFromCamera(): void {}
  OnTargetObjectWarped(): void {}
}
