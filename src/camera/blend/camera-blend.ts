import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { CameraState } from '../state/camera-state';
import { BlendSourceVirtualCamera } from './blend-source-virtual-camera';
import type { RigCamera } from './rig-camera';

/** Gradual transition from one camera to another. */
export class CameraBlend {
  constructor(
    public CamA: RigCamera | null = null,
    public CamB: RigCamera | null = null,
    /** Easing curve: weight of `CamB` (0 to 1) by the elapsed fraction of the duration. */
    public BlendCurve: W.AniCu | null = null,
    /** In seconds, like `TimeInBlend`. */
    public Duration = 0,
    public TimeInBlend = 0,
  ) {}

  get BlendWeight(): number {
    if (!this.BlendCurve || this.BlendCurve.length < 2 || this.IsComplete) return 1;
    return W.Mathf.Clamp01(this.BlendCurve.Evaluate(this.TimeInBlend / this.Duration));
  }

  get IsValid(): boolean {
    return isUsable(this.CamA) || isUsable(this.CamB);
  }

  get IsComplete(): boolean {
    return this.TimeInBlend >= this.Duration || !this.IsValid;
  }

  /** True if the camera takes part in this blend, or in an unfinished one that this blend started from. */
  Uses(camera: RigCamera): boolean {
    return uses(this.CamA, camera) || uses(this.CamB, camera);
  }

  UpdateCameraState(worldUp: Xyz, deltaTime: number): void {
    if (isUsable(this.CamA)) this.CamA.UpdateCameraState(worldUp, deltaTime);
    if (isUsable(this.CamB)) this.CamB.UpdateCameraState(worldUp, deltaTime);
  }

  State(out: CameraState): void {
    const a = isUsable(this.CamA) ? this.CamA.State : null;
    const b = isUsable(this.CamB) ? this.CamB.State : null;
    if (a && b) CameraState.Lerp(a, b, this.BlendWeight, out);
    else (a ?? b ?? CameraState.I).cloneTo(out);
  }

  /** Copies the blend at its current time; the copy doesn't advance. */
  snapshot(): CameraBlend {
    return new CameraBlend(this.CamA, this.CamB, this.BlendCurve, this.Duration, this.TimeInBlend);
  }

  /** Ends the blend: only `CamB` is shown from now on. */
  finish(): void {
    this.CamA = null;
    this.BlendCurve = null;
    this.Duration = 0;
    this.TimeInBlend = 0;
  }
}

function isUsable(camera: RigCamera | null): camera is RigCamera {
  return camera?.IsValid ?? false;
}

function uses(end: RigCamera | null, camera: RigCamera): boolean {
  return end === camera || (end instanceof BlendSourceVirtualCamera && (end.Blend?.Uses(camera) ?? false));
}
