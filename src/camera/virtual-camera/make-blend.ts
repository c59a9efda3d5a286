import type { BlendDefinition } from '../blend/blend-definition';
import { BlendSourceVirtualCamera } from '../blend/blend-source-virtual-camera';
import { CameraBlend } from '../blend/camera-blend';
import { FixedStateCamera } from '../blend/fixed-state-camera';
import type { RigCamera } from '../blend/rig-camera';
import { CameraState } from '../state/camera-state';

/**
 * Creates a blend between two child cameras of a parent camera; null for a cut. Without `from`, the blend starts at
 * `current`, the parent camera's state.
 */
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
  // Reversing a running blend takes only as long as it has run.
  const duration = back ? running.TimeInBlend : BlendTime;
  return new CameraBlend(new BlendSourceVirtualCamera(running), to, BlendCurve, duration);
}

/** Wraps a copy of the state: the original is overwritten while the blend runs. */
function still(state: CameraState): FixedStateCamera {
  const copy = new CameraState();
  state.cloneTo(copy);
  return new FixedStateCamera(copy, '(none)');
}
