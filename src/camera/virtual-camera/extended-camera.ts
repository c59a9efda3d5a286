import { removeFrom, type Xyz, type Xyzw } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraState } from '../state/camera-state';
import { CameraExtension } from './camera-extension';
import type { VirtualCameraBase } from './virtual-camera-base';

/** Base class that runs a camera's extensions, and those of its parent cameras. */
export abstract class ExtendedCamera extends Component {
  private readonly mExtensions: CameraExtension[] = [];
  private m_WasStarted = false;

  abstract readonly ParentCamera: VirtualCameraBase | null;

  override onStart(): void {
    this.EnsureStarted();
  }

  /** Attaches the extensions. Called early if a camera is shown before its `onStart` has run. */
  EnsureStarted(): void {
    if (this.m_WasStarted) return;
    this.m_WasStarted = true;
    for (const component of this.owner.components) {
      if (component instanceof CameraExtension) component.EnsureStarted();
    }
  }

  AttachExtension(extension: CameraExtension): void {
    if (!this.mExtensions.includes(extension)) this.mExtensions.push(extension);
  }
  DetachExtension(extension: CameraExtension): void {
    removeFrom(this.mExtensions, extension);
  }

  RunPrePipelineHooks(camera: VirtualCameraBase, state: CameraState, deltaTime: number): void {
    for (const extension of this.mExtensions) {
      if (extension.works) extension.BeforePipelineHook(camera, state, deltaTime);
    }
    this.ParentCamera?.RunPrePipelineHooks(camera, state, deltaTime);
  }

  InvokePostPipelineStageCallback(
    camera: VirtualCameraBase,
    stage: number,
    state: CameraState,
    deltaTime: number,
  ): void {
    for (const extension of this.mExtensions) {
      if (extension.works) extension.InvokePostPipelineStageCallback(camera, stage, state, deltaTime);
    }
    this.ParentCamera?.InvokePostPipelineStageCallback(camera, stage, state, deltaTime);
  }

  /** Tells the extensions that the camera goes live. True if one of them wants the camera's state computed anew. */
  NotifyExtensionsOfTransition(from: RigCamera | null, worldUp: Xyz, deltaTime: number): boolean {
    let afresh = false;
    for (const extension of this.mExtensions) {
      if (extension.works && extension.OnTransitionFromCamera(from, worldUp, deltaTime)) afresh = true;
    }
    return afresh;
  }

  OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void {
    for (const extension of this.mExtensions) extension.OnTargetObjectWarped(target, positionDelta);
  }

  ForceCameraPosition(position: Xyz, rotation: Xyzw): void {
    for (const extension of this.mExtensions) extension.ForceCameraPosition(position, rotation);
  }

  /** Longest damping time of the extensions, in seconds. */
  GetMaxDampTime(): number {
    return Math.max(0, ...this.mExtensions.map((extension) => extension.GetMaxDampTime()));
  }

  protected dropExtraStates(camera: VirtualCameraBase): void {
    for (const extension of this.mExtensions) extension.forgetCamera(camera);
    this.ParentCamera?.dropExtraStates(camera);
  }
}
