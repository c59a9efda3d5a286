import * as W from '../../framework';
import type { Camera } from '../../scene3d';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';

/** The engine camera that shows the picture. A mask of layers is honoured when the camera has one. */
export interface OutputCamera extends Camera {
  readonly cullingMask?: number;
}

const position = new W.Vec3();
const rotation = new W.Quat();

/** Writes a shot into the engine camera, but for the parts that the state leaves out. */
export function showState(state: CameraState, camera: OutputCamera): void {
  const { BlendHint: hints, Lens } = state;
  if (!(hints & BlendHint.SkipPosition)) {
    state.FinalPosition(position);
    camera.transform.position = position;
  }
  if (!(hints & BlendHint.SkipOrientation)) {
    state.FinalOrientation(rotation);
    // Shots look along +z, engine cameras along -z: half a turn about the camera's own y axis.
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
