import * as W from '../../framework';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { EPSILON } from '../geometry/tolerance';
import { VectorGeometry } from '../geometry/vector-geometry';
import { BlendHint } from './blend-hint';
import type { CameraState } from './camera-state';

const view = new W.Vec3();
const side = new W.Vec3();
const up = new W.Vec3();
const aimA = new W.Vec2();
const aimB = new W.Vec2();

/**
 * Interpolates the rotation between two camera states. If `out` has a look-at point, the camera keeps looking there:
 * only the angles by which `a` and `b` look past their own look-at points are interpolated. `out` must already have its
 * position and look-at point.
 */
export function blendAim(
  a: CameraState,
  b: CameraState,
  way: number,
  lookAtWay: number,
  out: CameraState,
  rotation: W.Quat,
): void {
  W.Quat.slerp(a.RawOrientation, b.RawOrientation, way, rotation);
  const ignoresTarget = (a.BlendHint | b.BlendHint) & BlendHint.AimIgnoresTarget;
  if (ignoresTarget || !out.HasLookAt || W.Quat.Angle(a.RawOrientation, b.RawOrientation) <= EPSILON) return;
  towardsLookAt(out, view);
  if (VectorGeometry.AlmostZero(view)) return;

  W.Vec3.normalize(view, view);
  out.ReferenceUp.cloneTo(up);
  W.Vec3.cross(view, up, side);
  if (VectorGeometry.AlmostZero(side)) W.Vec3.transformQuat(W.Vec3.UP, rotation, up);
  W.Quat.LoRo(view, up, rotation);
  aimOffset(a, up, aimA);
  aimOffset(b, up, aimB);
  W.Vec2.lerp(aimA, aimB, lookAtWay, aimA);
  RotationGeometry.ApplyCameraRotation(rotation, aimA, up, rotation);
}

function towardsLookAt(state: CameraState, out: W.Vec3): void {
  state.CorrectedPosition(out);
  W.Vec3.subtract(state.ReferenceLookAt, out, out);
}

/** Pitch and yaw in degrees from the look-at point to the camera's real view direction. */
function aimOffset(state: CameraState, upwards: W.Vec3, out: W.Vec2): void {
  towardsLookAt(state, view);
  RotationGeometry.GetCameraRotationToTarget(state.RawOrientation, view, upwards, out);
  W.Vec2.scale(out, -1, out);
}
