import * as W from '../../framework';
import type { CameraState } from '../state/camera-state';
import { Stage, StageComponent } from '../virtual-camera/stage-component';

const view = new W.Vec3();
const side = new W.Vec3();

/** Rotates the camera to look straight at its look-at target. */
export class LookOn extends StageComponent {
  readonly Stage = Stage.Aim;

  get IsValid(): boolean {
    return this.enabled && this.LookAtTarget !== null;
  }

  MutateCameraState(state: CameraState): void {
    if (!this.IsValid || !state.HasLookAt) return;
    state.CorrectedPosition(view);
    W.Vec3.subtract(state.ReferenceLookAt, view, view);
    if (W.Vec3.scalarLength(view) <= this.Epsilon) return;
    W.Vec3.normalize(view, view);
    W.Vec3.cross(view, state.ReferenceUp, side);
    // Looking straight up or down, there is no horizon to keep level.
    if (W.Vec3.scalarLength(side) < this.Epsilon)
      W.Quat.FromToRotation(W.Vec3.FW, view, state.RawOrientation);
    else W.Quat.LoRo(view, state.ReferenceUp, state.RawOrientation);
  }
}
