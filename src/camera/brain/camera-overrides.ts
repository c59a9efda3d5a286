import * as W from '../../framework';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';

/** Linear easing: with a duration of 1, the time in the blend equals the weight. */
const even = W.AniCu.Linear(0, 0, 1, 1);

/**
 * Blend of two cameras with a weight set by an outside caller. A null camera stands for what would be shown without
 * this override.
 */
class OverrideFrame {
  CamA: RigCamera | null = null;
  CamB: RigCamera | null = null;
  /** The blend to show: null cameras are replaced by what would be shown without this override. */
  readonly workingBlend = new CameraBlend(null, null, even, 1);
  readonly workingBlendSource = new BlendSourceVirtualCamera();
  /** Stored as passed by the caller, but unused. */
  frameDeltaOverride = 0;

  constructor(readonly id: number) {}
}

/** Stack of camera overrides that outside callers show on top of the game's own cameras. */
export class CameraOverrides {
  private readonly frames: OverrideFrame[] = [];
  private mNextFrameId = 1;

  /** Sets the cameras of an override; a negative id adds a new one on top. Returns the id for later calls. */
  push(
    id: number,
    camA: RigCamera | null,
    camB: RigCamera | null,
    weightB: number,
    deltaTime: number,
  ): number {
    const frame = this.frames[this.slotOf(id < 0 ? this.mNextFrameId : id) - 1];
    frame.CamA = camA;
    frame.CamB = camB;
    frame.workingBlend.TimeInBlend = W.Mathf.Clamp01(weightB);
    frame.frameDeltaOverride = deltaTime;
    return frame.id;
  }

  slotOf(id: number): number {
    const at = this.frames.findIndex((frame) => frame.id === id);
    if (at >= 0) return at + 1;
    this.mNextFrameId = Math.max(this.mNextFrameId, id + 1);
    return this.frames.push(new OverrideFrame(id));
  }

  drop(id: number): void {
    const at = this.frames.findIndex((frame) => frame.id === id);
    if (at >= 0) this.frames.splice(at, 1);
  }

  clear(): void {
    this.frames.length = 0;
  }

  /** Returns the blend to show: the topmost override, or the game's own blend if there is none. */
  resolve(game: CameraBlend): CameraBlend {
    let shown = game;
    for (const frame of this.frames) {
      const { workingBlend, workingBlendSource } = frame;
      workingBlend.CamA = frame.CamA;
      workingBlend.CamB = frame.CamB;
      if (!workingBlend.IsValid) continue;
      const below = shown.IsComplete ? shown.CamB : workingBlendSource;
      workingBlendSource.Blend = shown;
      if (!workingBlend.IsComplete) workingBlend.CamA ??= below;
      workingBlend.CamB ??= below;
      shown = workingBlend;
    }
    return shown;
  }
}
