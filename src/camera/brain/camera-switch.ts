import type { BlendDefinition } from '../blend/blend-definition';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import type { RigCamera } from '../blend/rig-camera';
import { EPSILON } from '../geometry/tolerance';

export interface BlendChooser {
  ChooseBlend(from: RigCamera, to: RigCamera): BlendDefinition;
}

/** Lets a blend go on by so many seconds. */
type BlendStep = (state: CameraSwitch, seconds: number) => void;

export const goOn: BlendStep = ({ blend }, seconds) => {
  if (!blend.CamA) return;
  blend.TimeInBlend += seconds;
  if (blend.IsComplete) blend.finish();
};

/** Leads from one live camera to the next: by a cut, by a blend, or out of a blend that is still running. */
export class CameraSwitch {
  /** What is live: CamB alone, or on the way from CamA to CamB. */
  readonly blend = new CameraBlend();
  /** The part of the way that was already done when the running blend began as a way back. */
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
    // A cut keeps what was live as CamA; having no duration it ends within the same update.
    if (BlendCurve && duration > EPSILON) {
      if (blend.IsComplete) {
        blend.CamA = from;
      } else {
        if (comesFrom(blend.CamA, to)) {
          // The way back takes as long as the way that was done.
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

/** The blend began at this camera, or at an older blend that was heading for it. */
function comesFrom(start: RigCamera | null, camera: RigCamera): boolean {
  return start === camera || (start instanceof BlendSourceVirtualCamera && start.Blend?.CamB === camera);
}
