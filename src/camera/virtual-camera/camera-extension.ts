import type { Xyz, Xyzw } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import { EPSILON } from '../geometry/tolerance';
import type { CameraState } from '../state/camera-state';
// A circular import, which works because neither file uses the other while it loads.
import { VirtualCameraBase } from './virtual-camera-base';

/** Component on a virtual camera's node that may change the computed states of this camera and its child cameras. */
export abstract class CameraExtension extends Component {
  readonly Epsilon = EPSILON;
  private m_vcamOwner: VirtualCameraBase | null = null;
  private readonly mExtraState = new Map<RigCamera, object>();

  get VirtualCamera(): VirtualCameraBase | null {
    this.m_vcamOwner ??= this.owner.getComponent(VirtualCameraBase);
    return this.m_vcamOwner;
  }
  /**
   * True while the extension may run. Its node may be inactive: a blend still needs the outgoing camera's extensions.
   */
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

  /** Called before the camera's first stage runs. */
  BeforePipelineHook(_camera: VirtualCameraBase, _state: CameraState, _deltaTime: number): void {}
  InvokePostPipelineStageCallback(
    camera: VirtualCameraBase,
    stage: number,
    state: CameraState,
    deltaTime: number,
  ): void {
    this.PostPipelineStageCallback(camera, stage, state, deltaTime);
  }
  /** Called after each stage, even if the camera has no component for it. */
  protected PostPipelineStageCallback(
    _camera: VirtualCameraBase,
    _stage: number,
    _state: CameraState,
    _deltaTime: number,
  ): void {}

  /** Called when the camera goes live. Returning true forces a new computation of its state. */
  OnTransitionFromCamera(_from: RigCamera | null, _worldUp: Xyz, _deltaTime: number): boolean {
    return false;
  }
  OnTargetObjectWarped(_target: Node3D, _positionDelta: Xyz): void {}
  ForceCameraPosition(_position: Xyz, _rotation: Xyzw): void {}
  /** Longest damping time of this extension, in seconds; 0 without damping. */
  GetMaxDampTime(): number {
    return 0;
  }

  /** The extension's own data for one camera, created at the first request. */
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
  /** Drops the data kept for a camera that is destroyed. */
  forgetCamera(camera: VirtualCameraBase): void {
    this.mExtraState.delete(camera);
  }
}
