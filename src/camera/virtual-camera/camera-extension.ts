import type { Xyz, Xyzw } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import { EPSILON } from '../geometry/tolerance';
import type { CameraState } from '../state/camera-state';
// virtual-camera-base.ts imports this file too; both use the other only inside calls.
import { VirtualCameraBase } from './virtual-camera-base';

/** Sits beside a virtual camera and may change what its stages work out, and those of the cameras below it. */
export abstract class CameraExtension extends Component {
  readonly Epsilon = EPSILON;
  private m_vcamOwner: VirtualCameraBase | null = null;
  private readonly mExtraState = new Map<RigCamera, object>();

  get VirtualCamera(): VirtualCameraBase | null {
    this.m_vcamOwner ??= this.owner.getComponent(VirtualCameraBase);
    return this.m_vcamOwner;
  }
  /** Does not ask for an active node: a camera that is being left works on one that is off. */
  get works(): boolean {
    return this.enabled && !this.destroyed;
  }

  override onAwake(): void {
    this.ConnectToVcam(true);
  }
  override onDestroy(): void {
    this.ConnectToVcam(false);
  }
  EnsureStarted(): void {
    this.ConnectToVcam(true);
  }
  ConnectToVcam(connect: boolean): void {
    if (connect) this.VirtualCamera?.AttachExtension(this);
    else this.VirtualCamera?.DetachExtension(this);
    this.mExtraState.clear();
  }

  /** Before the stages of the camera begin. */
  BeforePipelineHook(_camera: VirtualCameraBase, _state: CameraState, _deltaTime: number): void {}
  InvokePostPipelineStageCallback(
    camera: VirtualCameraBase,
    stage: number,
    state: CameraState,
    deltaTime: number,
  ): void {
    this.PostPipelineStageCallback(camera, stage, state, deltaTime);
  }
  /** After each stage, also where the camera has no component for it. */
  protected PostPipelineStageCallback(
    _camera: VirtualCameraBase,
    _stage: number,
    _state: CameraState,
    _deltaTime: number,
  ): void {}

  /** True when the new live camera must be computed afresh. */
  OnTransitionFromCamera(_from: RigCamera | null, _worldUp: Xyz, _deltaTime: number): boolean {
    return false;
  }
  OnTargetObjectWarped(_target: Node3D, _positionDelta: Xyz): void {}
  ForceCameraPosition(_position: Xyz, _rotation: Xyzw): void {}
  /** Seconds that the slowest damping takes. */
  GetMaxDampTime(): number {
    return 0;
  }

  /** What the extension remembers of a camera; made at the first request. */
  ExtraStateFor<T extends object>(stateClass: new () => T, camera: VirtualCameraBase): T {
    let state = this.mExtraState.get(camera);
    if (!state) {
      state = new stateClass();
      this.mExtraState.set(camera, state);
    }
    return state as T;
  }
  GetAllExtraStates(): object[] {
    return [...this.mExtraState.values()];
  }
  /** The camera is gone. */
  forgetCamera(camera: VirtualCameraBase): void {
    this.mExtraState.delete(camera);
  }
}
