import * as W from '../../framework';
import type { CameraState } from '../state/camera-state';
import { Stage } from '../virtual-camera/stage-component';
import { DampedStage } from './damped-stage';

const goal = new W.Quat();

/** Gives the camera its follow target's rotation. Without an earlier one, damping starts at the identity rotation. */
export class SameAsTarget extends DampedStage {
  readonly Stage = Stage.Aim;
  private readonly m_PreviousOrientation = new W.Quat();

  MutateCameraState(state: CameraState, deltaTime: number): void {
    if (!this.IsValid) return;
    const turn = this.m_PreviousOrientation;
    const part =
      deltaTime >= 0 ? this.VirtualCamera!.DetachedFollowTargetDamp(1, this.m_Damping, deltaTime) : 1;
    this.FollowTargetRotation(goal);
    W.Quat.slerp(turn, goal, part, turn);
    turn.cloneTo(state.RawOrientation);
    W.Vec3.transformQuat(W.Vec3.UP, turn, state.ReferenceUp);
  }
}
