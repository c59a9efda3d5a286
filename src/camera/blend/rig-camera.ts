import type { Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { CameraState } from '../state/camera-state';

/** Anything that can be shown or blended as a camera: a virtual camera, a running blend or a fixed `CameraState`. */
export interface RigCamera {
  readonly Name: string;
  readonly Description: string | null;
  /** Current position, rotation and lens of the camera. Every update overwrites the same object. */
  readonly State: CameraState;
  readonly VirtualCameraGameObject: Node3D | null;
  /** False once the camera has been destroyed, so that it can't be shown any more. */
  readonly IsValid: boolean;
  /** The virtual camera on the parent node; null if there is none. */
  readonly ParentCamera: RigCamera | null;
  /** True if this camera currently shows `camera`, as a child camera or as part of a blend. */
  IsLiveChild(camera: RigCamera): boolean;
  /** Updates `State`, at most once a frame. */
  UpdateCameraState(worldUp: Xyz, deltaTime: number): void;
  /** Computes `State` even if that has already been done in this frame. */
  InternalUpdateCameraState(worldUp: Xyz, deltaTime: number): void;
  /** Called when this camera goes live. `from` is the camera that was live before. */
  OnTransitionFromCamera(from: RigCamera | null, worldUp: Xyz, deltaTime: number): void;
  /** Call this after teleporting a target by `positionDelta`: the camera jumps along with it. */
  OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void;
}
