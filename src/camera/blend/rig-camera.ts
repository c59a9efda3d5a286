import type { Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';
import type { CameraState } from '../state/camera-state';

/** Whatever can be shown: a virtual camera, or a running blend that stands in for one. */
export interface RigCamera {
  readonly Name: string;
  readonly Description: string | null;
  /** The camera's own object, overwritten at every update. */
  readonly State: CameraState;
  readonly VirtualCameraGameObject: Node3D | null;
  /** The camera can produce a state. */
  readonly IsValid: boolean;
  /** The camera that manages this one. */
  readonly ParentCamera: RigCamera | null;
  /** The given camera is live inside this one. */
  IsLiveChild(camera: RigCamera): boolean;
  /** Brings `State` up to date, at most once a frame. */
  UpdateCameraState(worldUp: Xyz, deltaTime: number): void;
  /** Computes `State` now. */
  InternalUpdateCameraState(worldUp: Xyz, deltaTime: number): void;
  /** This camera has just become live. */
  OnTransitionFromCamera(from: RigCamera | null, worldUp: Xyz, deltaTime: number): void;
  /** A target jumped by this much. */
  OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void;
}
