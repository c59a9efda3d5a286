import * as W from '../../framework';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';

/** An even way: the time in the blend is the weight. */
const even = W.AniCu.Linear(0, 0, 1, 1);

/** Two cameras that an application mixes by hand; one that is missing is the picture below. */
class OverrideFrame {
  CamA: RigCamera | null = null;
  CamB: RigCamera | null = null;
  /** The same with the picture below in the place of a missing camera. */
  readonly workingBlend = new CameraBlend(null, null, even, 1);
  readonly workingBlendSource = new BlendSourceVirtualCamera();
  /** As the application gave it; nothing reads it. */
  frameDeltaOverride = 0;

  constructor(readonly id: number) {}
}

/** What an application shows above the game's own cameras. */
export class CameraOverrides {
  private readonly frames: OverrideFrame[] = [];
  private mNextFrameId = 1;

  /** A negative id makes a new frame on top. Returns the id for the next calls. */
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

  /** The blend that is to be seen: the game's own when nothing lies above it. */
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
