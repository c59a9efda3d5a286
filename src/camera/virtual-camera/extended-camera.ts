import { removeFrom, type Xyz, type Xyzw } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraState } from '../state/camera-state';
import { CameraExtension } from './camera-extension';
import type { VirtualCameraBase } from './virtual-camera-base';

/** A camera's extensions. Those of its managing cameras work on its states too. */
export abstract class ExtendedCamera extends Component {
  private readonly mExtensions: CameraExtension[] = [];
  private m_WasStarted = false;

  abstract readonly ParentCamera: VirtualCameraBase | null;

  override onStart(): void {
    this.EnsureStarted();
  }

  /** For whoever shows a camera that its scene has not started yet. */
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

  /** True when one of them asks for a fresh start. */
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

  /** Seconds that the slowest damping takes. */
  GetMaxDampTime(): number {
    return Math.max(0, ...this.mExtensions.map((extension) => extension.GetMaxDampTime()));
  }

  protected dropExtraStates(camera: VirtualCameraBase): void {
    for (const extension of this.mExtensions) extension.forgetCamera(camera);
    this.ParentCamera?.dropExtraStates(camera);
  }
}
