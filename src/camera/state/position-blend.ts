import * as W from '../../framework';
import { BlendHint } from './blend-hint';
import type { CameraState } from './camera-state';

const armA = new W.Vec3();
const armB = new W.Vec3();
const straight = new W.Vec3();

/**
 * Sets `place` to the interpolated position of two camera states: in a straight line, or on an arc round the look-at
 * points if `out.BlendHint` asks for it. `BlendHint` and `ReferenceUp` of `out` must be set already.
 */
export function blendPositions(
  a: CameraState,
  b: CameraState,
  way: number,
  out: CameraState,
  place: W.Vec3,
): void {
  const { CylindricalPosition, SphericalPosition } = BlendHint;
  W.Vec3.lerp(a.RawPosition, b.RawPosition, way, place);
  if (!(out.BlendHint & (CylindricalPosition | SphericalPosition)) || !a.HasLookAt || !b.HasLookAt) return;
  W.Vec3.subtract(a.RawPosition, a.ReferenceLookAt, armA);
  W.Vec3.subtract(b.RawPosition, b.ReferenceLookAt, armB);
  if (out.BlendHint & CylindricalPosition) {
    W.Vec3.onPlane(armA, out.ReferenceUp, armA);
    W.Vec3.onPlane(armB, out.ReferenceUp, armB);
  }
  // The vectors from look-at point to camera are rotated: a straight interpolation would shorten them on the way.
  W.Vec3.lerp(armA, armB, way, straight);
  W.Vec3.subtract(place, straight, place);
  W.Vec3.slerp(armA, armB, way, armA);
  W.Vec3.add(place, armA, place);
}

/** With the flag `BlendHint.PivotAim` in `a` or `b`, interpolates the look-at point on an arc round the camera. */
export function swingLookAt(a: CameraState, b: CameraState, way: number, out: CameraState): void {
  if (!out.HasLookAt || !((a.BlendHint | b.BlendHint) & BlendHint.PivotAim)) return;
  W.Vec3.subtract(a.ReferenceLookAt, out.RawPosition, armA);
  W.Vec3.subtract(b.ReferenceLookAt, out.RawPosition, armB);
  W.Vec3.slerp(armA, armB, way, armA);
  W.Vec3.add(out.RawPosition, armA, out.ReferenceLookAt);
}
