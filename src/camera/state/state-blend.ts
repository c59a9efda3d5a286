import * as W from '../../framework';
import { EPSILON } from '../geometry/tolerance';
import { blendAim } from './aim-blend';
import { BlendHint } from './blend-hint';
import { CameraLens } from './camera-lens';
import type { CameraState } from './camera-state';
import { mergeBlendables } from './custom-blendables';
import { blendPositions, swingLookAt } from './position-blend';
import { angleOf, slopeOf, WIDEST_VIEW } from './view-angle';

const skipBits = BlendHint.SkipPosition | BlendHint.SkipOrientation | BlendHint.SkipLens;
const pathBits = BlendHint.SphericalPosition | BlendHint.CylindricalPosition;

const lens = new CameraLens();
const vector = new W.Vec3();
const rotation = new W.Quat();
const distance = new W.Vec3();

/** Interpolates from state `a` (t = 0) to `b` (t = 1). Parts that both skip by `BlendHint` stay unchanged in `out`. */
export function blendStates(a: CameraState, b: CameraState, t: number, out: CameraState): void {
  const way = W.Mathf.Clamp01(t);
  const { SkipPosition, SkipOrientation, SkipLens } = BlendHint;
  out.BlendHint = (a.BlendHint & b.BlendHint & skipBits) | ((a.BlendHint | b.BlendHint) & pathBits);

  CameraLens.Lerp(a.Lens, b.Lens, way, lens);
  choose('Lens', SkipLens, a, b, lens, out);
  W.Vec3.slerp(a.ReferenceUp, b.ReferenceUp, way, out.ReferenceUp);
  out.ShotQuality = W.Mathf.Lerp(a.ShotQuality, b.ShotQuality, way);

  W.Vec3.lerp(a.PositionCorrection, b.PositionCorrection, way, vector);
  choose('PositionCorrection', SkipPosition, a, b, vector, out);
  W.Quat.slerp(a.OrientationCorrection, b.OrientationCorrection, way, rotation);
  choose('OrientationCorrection', SkipOrientation, a, b, rotation, out);

  const lookAtWay = blendLookAt(a, b, way, out);
  blendPositions(a, b, way, out, vector);
  choose('RawPosition', SkipPosition, a, b, vector, out);
  swingLookAt(a, b, lookAtWay, out);
  blendAim(a, b, way, lookAtWay, out, rotation);
  choose('RawOrientation', SkipOrientation, a, b, rotation, out);

  out.forgetBlendables();
  mergeBlendables(a, 1 - way, out);
  mergeBlendables(b, way, out);
}

type Part = 'Lens' | 'PositionCorrection' | 'OrientationCorrection' | 'RawPosition' | 'RawOrientation';

/**
 * Sets one part of `out` to `blended`, or to the value of one state if the other skips this part. If both skip it, the
 * part stays unchanged.
 */
function choose<K extends Part>(
  part: K,
  skipBit: number,
  a: CameraState,
  b: CameraState,
  blended: CameraState[K],
  out: CameraState,
): void {
  const skipA = a.BlendHint & skipBit;
  const skipB = b.BlendHint & skipBit;
  if (skipA && skipB) return;
  const source = skipA ? b[part] : skipB ? a[part] : blended;
  (source as { cloneTo(out: CameraState[K]): void }).cloneTo(out[part]);
}

/** Interpolates the look-at point, in step with the field of view if that changes too. Returns the fraction covered. */
function blendLookAt(a: CameraState, b: CameraState, way: number, out: CameraState): number {
  if (!a.HasLookAt || !b.HasLookAt) {
    out.ReferenceLookAt.setValue(Number.NaN, Number.NaN, Number.NaN);
    return way;
  }
  let lookAtWay = way;
  const fovA = a.Lens.FieldOfView;
  const fovB = b.Lens.FieldOfView;
  const lensBlended = !((a.BlendHint | b.BlendHint) & BlendHint.SkipLens);
  if (lensBlended && !out.Lens.Orthographic && !W.Mathf.Approx(fovA, fovB)) {
    const fov = interpolateFieldOfView(fovA, fovB, lookAtDistance(a), lookAtDistance(b), way);
    out.Lens.FieldOfView = fov;
    lookAtWay = Math.abs((fov - fovA) / (fovB - fovA));
  }
  W.Vec3.lerp(a.ReferenceLookAt, b.ReferenceLookAt, lookAtWay, out.ReferenceLookAt);
  return lookAtWay;
}

function lookAtDistance(state: CameraState): number {
  state.CorrectedPosition(distance);
  return W.Vec3.distance(state.ReferenceLookAt, distance);
}

/** Interpolates the field of view (degrees) so that the visible height at the look-at point changes evenly. */
export function interpolateFieldOfView(
  fovA: number,
  fovB: number,
  distanceA: number,
  distanceB: number,
  t: number,
): number {
  const heightA = 2 * distanceA * slopeOf(fovA);
  const heightB = 2 * distanceB * slopeOf(fovB);
  const height = W.Mathf.Lerp(heightA, heightB, t);
  const away = W.Mathf.Lerp(distanceA, distanceB, t);
  const fov = away <= EPSILON ? WIDEST_VIEW : angleOf(height / (2 * away));
  return W.Mathf.Clamp(fov, Math.min(fovA, fovB), Math.max(fovA, fovB));
}
