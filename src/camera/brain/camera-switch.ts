import type { BlendDefinition } from '../blend/blend-definition';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';
import { EPSILON } from '../geometry/tolerance';

export interface BlendChooser {
  ChooseBlend(from: RigCamera, to: RigCamera): BlendDefinition;
}

/** Function that advances the running blend of a `CameraSwitch`. */
type BlendStep = (state: CameraSwitch, seconds: number) => void;

export const goOn: BlendStep = ({ blend }, seconds) => {
  if (!blend.CamA) return;
  blend.TimeInBlend += seconds;
  if (blend.IsComplete) blend.finish();
};

/** Changes from one live camera to the next, by a cut or by a blend, which can start from an unfinished blend. */
export class CameraSwitch {
  /** What is shown: `CamB` alone, or the transition from `CamA` to `CamB`. */
  readonly blend = new CameraBlend();
  /**
   * For a blend that reverses an unfinished one: fraction of the full way that it skips, such as 0.7 if it turned back
   * after 30 %. 0 for all other blends.
   */
  private reverseStartWeight = 0;

  advance(top: RigCamera | null, deltaTime: number, chooser: BlendChooser, step: BlendStep): void {
    const { blend } = this;
    const { CamB } = blend;
    if (top !== CamB) {
      if (CamB && top && deltaTime >= 0) this.start(CamB, top, chooser.ChooseBlend(CamB, top));
      blend.CamB = top;
    }
    step(this, deltaTime);
  }

  private start(from: RigCamera, to: RigCamera, definition: BlendDefinition): void {
    const { blend } = this;
    const { BlendCurve } = definition;
    let duration = definition.BlendTime;
    let startWeight = 0;
    // For a cut, `CamA` doesn't matter: a blend without a duration ends within this update.
    if (BlendCurve && duration > EPSILON) {
      if (blend.IsComplete) {
        blend.CamA = from;
      } else {
        if (comesFrom(blend.CamA, to)) {
          // Reversing an unfinished blend is shorter: from 30 % of the way, the way back takes 30 % of the time.
          const done = blend.TimeInBlend / blend.Duration;
          const progress = this.reverseStartWeight + (1 - this.reverseStartWeight) * done;
          duration *= progress;
          startWeight = 1 - progress;
        }
        blend.CamA = new BlendSourceVirtualCamera(blend.snapshot());
      }
    }
    blend.BlendCurve = BlendCurve;
    blend.Duration = duration;
    blend.TimeInBlend = 0;
    this.reverseStartWeight = startWeight;
  }
}

/** True if a blend that started from `start` began at `camera`, or during an older blend towards it. */
function comesFrom(start: RigCamera | null, camera: RigCamera): boolean {
  return start === camera || (start instanceof BlendSourceVirtualCamera && start.Blend?.CamB === camera);
}
