import type { BlendDefinition } from '../blend/blend-definition';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import { FixedStateCamera } from '../blend/fixed-state-camera';
import type { RigCamera } from '../blend/rig-camera';
import { CameraState } from '../state/camera-state';

/** A blend for a camera that manages others; none where it would be a cut. `current` is what the camera shows now. */
export function makeBlend(
  current: CameraState,
  from: RigCamera | null,
  to: RigCamera | null,
  definition: BlendDefinition,
  running: CameraBlend | null,
): CameraBlend | null {
  const { BlendCurve, BlendTime } = definition;
  if (!BlendCurve || BlendTime <= 0 || (!from && !to)) return null;
  if (!running) return new CameraBlend(from ?? still(current), to, BlendCurve, BlendTime);
  const back = running.CamA === to && running.CamB === from && running.Duration <= BlendTime;
  // The way back takes as long as the way that was done.
  const duration = back ? running.TimeInBlend : BlendTime;
  return new CameraBlend(new BlendSourceVirtualCamera(running), to, BlendCurve, duration);
}

/** A copy: the camera writes the blend's own result into its state. */
function still(state: CameraState): FixedStateCamera {
  const copy = new CameraState();
  state.cloneTo(copy);
  return new FixedStateCamera(copy, '(none)');
}
