import * as W from '../../framework';
import { BlendHint } from './blend-hint';
import type { CameraState } from './camera-state';

const armA = new W.Vec3();
const armB = new W.Vec3();
const straight = new W.Vec3();

/**
 * The place between two shots: on the straight way, or on an arc round the look-at points. Hints and up direction of
 * `out` must be ready.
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
  // The arms from the look-at points swing round instead of being cut short.
  W.Vec3.lerp(armA, armB, way, straight);
  W.Vec3.subtract(place, straight, place);
  W.Vec3.slerp(armA, armB, way, armA);
  W.Vec3.add(place, armA, place);
}

/** Lets the look-at point of `out` swing round its place from one shot's to the other's. */
export function swingLookAt(a: CameraState, b: CameraState, way: number, out: CameraState): void {
  if (!out.HasLookAt || !((a.BlendHint | b.BlendHint) & BlendHint.PivotAim)) return;
  W.Vec3.subtract(a.ReferenceLookAt, out.RawPosition, armA);
  W.Vec3.subtract(b.ReferenceLookAt, out.RawPosition, armB);
  W.Vec3.slerp(armA, armB, way, armA);
  W.Vec3.add(out.RawPosition, armA, out.ReferenceLookAt);
}
