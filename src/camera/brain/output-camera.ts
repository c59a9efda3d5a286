import * as W from '../../framework';
import type { Camera } from '../../scene3d';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';

/** The engine camera that renders the scene, optionally only the layers in a mask. */
export interface OutputCamera extends Camera {
  readonly cullingMask?: number;
}

const position = new W.Vec3();
const rotation = new W.Quat();

/** Applies a camera state to the engine camera, except for parts skipped by its `BlendHint`. */
export function showState(state: CameraState, camera: OutputCamera): void {
  const { BlendHint: hints, Lens } = state;
  if (!(hints & BlendHint.SkipPosition)) {
    state.FinalPosition(position);
    camera.transform.position = position;
  }
  if (!(hints & BlendHint.SkipOrientation)) {
    state.FinalOrientation(rotation);
    // An unrotated `CameraState` looks along +z, the engine camera along -z: adds half a turn about the local y axis.
    const { x, y, z, w } = rotation;
    rotation.setValue(-z, w, x, -y);
    camera.transform.rotation = rotation;
  }
  if (!(hints & BlendHint.SkipLens)) {
    camera.near = Lens.NearClipPlane;
    camera.far = Lens.FarClipPlane;
    camera.fieldOfView = Lens.FieldOfView;
    if (camera.orthographic) camera.orthographicVerticalSize = 2 * Lens.OrthographicSize;
  }
}
