import * as W from '../../framework';
import type { CameraState } from '../state/camera-state';
import { Stage } from '../virtual-camera/stage-component';
import { DampedStage } from './damped-stage';

const step = new W.Vec3();

/** Moves the camera to its follow target. Without an earlier position, damping starts at the world origin. */
export class LockOn extends DampedStage {
  readonly Stage = Stage.Body;
  private readonly m_PreviousTargetPosition = new W.Vec3();

  MutateCameraState(state: CameraState, deltaTime: number): void {
    if (!this.IsValid) return;
    const place = this.m_PreviousTargetPosition;
    this.FollowTargetPosition(step);
    W.Vec3.subtract(step, place, step);
    if (deltaTime >= 0) this.VirtualCamera!.DetachedFollowTargetDamp(step, this.m_Damping, deltaTime);
    W.Vec3.add(place, step, place);
    place.cloneTo(state.RawPosition);
  }
}
