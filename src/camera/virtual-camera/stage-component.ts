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

/** The order in which the stages of a camera work: one places it, one turns it. */
export const Stage = { Body: 0, Aim: 1, Last: 3 } as const;

/** One step on the way to a camera's state. */
export abstract class StageComponent extends Component {
  readonly Epsilon = EPSILON;
  /** True for a body that has to know how the camera is turned. */
  readonly BodyAppliesAfterAim: boolean = false;
  /**
   * The stage had a target in its last step, or was put somewhere since: it can go on from there. A first target is
   * shown at once instead.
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

  // Stages ask for their targets in every step: one that is taken away is forgotten here.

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

  /** For whoever adds a camera or a group to a node that is a target already. */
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

  // Without a target: the origin, not turned.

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

  /** Leaves `out` as it is when no camera owns the stage. */
  OwnerState(out: CameraState): void {
    this.VirtualCamera?.State.cloneTo(out);
  }

  /** Whether this step may be eased from the last one. */
  protected goesOn(deltaTime: number): boolean {
    return deltaTime >= 0 && this.hasLastStep && (this.VirtualCamera?.PreviousStateIsValid ?? false);
  }

  /** Runs for all stages before the first one changes the state. */
  PrePipelineMutateCameraState(_state: CameraState, _deltaTime: number): void {}

  /** True when the new live camera must be computed afresh. */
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

  /** Seconds that the slowest damping takes. */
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
