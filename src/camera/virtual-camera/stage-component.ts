import type { Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import { Component, type Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import { EPSILON } from '../geometry/tolerance';
import type { CameraLens } from '../state/camera-lens';
import type { CameraState } from '../state/camera-state';
import type { TargetGroup } from '../targets/target-group';
import { TargetPose } from './target-pose';
import type { TransitionSettings } from './transition-settings';
import { VirtualCameraBase } from './virtual-camera-base';

/**
 * Stages of a camera in the order they run: `Body` positions the camera, `Aim` rotates it. For later stages, up to
 * `Last`, only extensions are called.
 */
export const Stage = { Body: 0, Aim: 1, Last: 3 } as const;

/** Component that computes one part of a camera's state, such as its position or rotation. */
export abstract class StageComponent extends Component {
  readonly Epsilon = EPSILON;
  /** True for a body component that needs the camera's rotation: it runs after the aim stage. */
  readonly BodyAppliesAfterAim: boolean = false;
  /**
   * True if the last step had a target, or `ForceCameraPosition` was called since: damping can continue from there. If
   * false, a new target is framed at once.
   */
  hasLastStep = false;
  private readonly followPose = new TargetPose();
  private readonly lookAtPose = new TargetPose();

  abstract readonly Stage: number;
  abstract readonly IsValid: boolean;
  abstract MutateCameraState(state: CameraState, deltaTime: number): void;

  get VirtualCamera(): VirtualCameraBase | null {
    const { owner } = this;
    return owner.getComponent(VirtualCameraBase) ?? owner.parent?.getComponent(VirtualCameraBase) ?? null;
  }

  // These two getters, read in every step, also clear the cached components of a target that was removed.

  get FollowTarget(): Node3D | null {
    const target = this.VirtualCamera?.Follow ?? null;
    if (!target) this.followPose.forget();
    return target;
  }
  get LookAtTarget(): Node3D | null {
    const target = this.VirtualCamera?.LookAt ?? null;
    if (!target) this.lookAtPose.forget();
    return target;
  }

  /** Must be called after adding a virtual camera or a `TargetGroup` to a node that is already a target. */
  UpdateFollowTargetCache(): void {
    this.followPose.forget();
  }
  RefreshLookAtCache(): void {
    this.lookAtPose.forget();
  }

  get VcamStateLens(): CameraLens | null {
    return this.VirtualCamera?.State.Lens ?? null;
  }

  get FollowGroup(): TargetGroup | null {
    const { FollowTarget } = this;
    return FollowTarget && this.followPose.groupOf(FollowTarget);
  }
  get LookAtGroup(): TargetGroup | null {
    const { LookAtTarget } = this;
    return LookAtTarget && this.lookAtPose.groupOf(LookAtTarget);
  }

  // Without a target, these methods write the origin or the identity rotation to `out`.

  FollowTargetPosition(out: W.Vec3): void {
    positionOf(this.FollowTarget, this.followPose, out);
  }
  FollowTargetRotation(out: W.Quat): void {
    rotationOf(this.FollowTarget, this.followPose, out);
  }
  LookAtTargetPos(out: W.Vec3): void {
    positionOf(this.LookAtTarget, this.lookAtPose, out);
  }
  LookAtTargetRot(out: W.Quat): void {
    rotationOf(this.LookAtTarget, this.lookAtPose, out);
  }

  /** Copies the camera's state to `out`, which stays unchanged if the stage has no camera. */
  OwnerState(out: CameraState): void {
    this.VirtualCamera?.State.cloneTo(out);
  }

  /** True if damping may continue from the last step. */
  protected goesOn(deltaTime: number): boolean {
    return deltaTime >= 0 && this.hasLastStep && (this.VirtualCamera?.PreviousStateIsValid ?? false);
  }

  /** Called for all stages before the first one changes the state. */
  PrePipelineMutateCameraState(_state: CameraState, _deltaTime: number): void {}

  /** Called when the camera goes live. Returning true forces a new computation of its state. */
  OnTransitionFromCamera(
    _from: RigCamera | null,
    _worldUp: Xyz,
    _deltaTime: number,
    _transitions: TransitionSettings,
  ): boolean {
    return false;
  }

  OnTargetObjectWarped(_target: Node3D, _positionDelta: Xyz): void {}
  ForceCameraPosition(_position: Xyz, _rotation: Xyzw): void {
    this.hasLastStep = true;
  }

  /** Longest damping time of this stage, in seconds; 0 without damping. */
  GetMaxDampTime(): number {
    return 0;
  }
}

function positionOf(target: Node3D | null, pose: TargetPose, out: W.Vec3): void {
  if (target) pose.position(target, out);
  else W.Vec3.Z.cloneTo(out);
}

function rotationOf(target: Node3D | null, pose: TargetPose, out: W.Quat): void {
  if (target) pose.rotation(target, out);
  else W.Quat.I.cloneTo(out);
}
