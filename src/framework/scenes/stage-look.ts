import { clamp01, type Quat, type Vec3, type Vec4 } from '../../engine';
import { ColorVec3 } from '../numbers/colors';
import { Conversion } from '../numbers/conversion';
import type { FrameworkScene } from './framework-scene';
import type { SpaceStage } from './space-stage';
import { fogColorOf, type SkyLook, setSky } from './stage-sky';

/** Look of a stage. Missing fields, except the fog's, keep the values of the scene's file. Colours are 0 to 1. */
export interface StageLook extends SkyLook {
  /** Ambient light colour. */
  ac?: Vec3;
  /**
   * Camera: far plane (`fp`), height of an orthographic view (`os`), clear colour (`cc`), height of the viewport from
   * the top of the screen, 0 to 1 (`vh`), field of view (`cam_a`), near plane (`cam_b`).
   */
  fp?: number;
  os?: number;
  cc?: Vec4;
  vh?: number;
  cam_a?: number;
  cam_b?: number;
  /**
   * Directional light: colour (`lc`), intensity (`li`), and either its rotation (`lq`) or its Euler angles as in the
   * authoring tool (`le`).
   */
  lc?: Vec3;
  li?: number;
  lq?: Quat;
  le?: Vec3;
  /** Shadows: on or off (`sh`), distance (`sdist`), size of the shadow map (`sres`). Stored, but not drawn. */
  sh?: boolean;
  sdist?: number;
  sres?: number;
  /**
   * Fog: type (`fog`: 0 none, 1 linear, 2 exponential, 3 exponential squared), colour (`fc`), start (`fs`), distance
   * from the start to full fog (`fr`), density (`fd`).
   */
  fog?: boolean | number;
  fc?: Vec3;
  fs?: number;
  fr?: number;
  fd?: number;
}

const FOG_COLOR = new ColorVec3(99, 242, 243);
const FOG_START = 30;
const FOG_RANGE = 100;
const FOG_DENSITY = 0.01;

/** For each scene, a function that restores its original look (but not the fog) before a stage sets a new one. */
const restorers = new WeakMap<FrameworkScene, () => void>();

export function dressStage(stage: SpaceStage, look: StageLook): void {
  const { scene3D: scene } = stage;
  const restore = restorers.get(scene) ?? rememberLook(stage);
  restorers.set(scene, restore);
  restore();
  setView(stage, look);
  setLight(stage, look);
  setFogAndSky(stage, look);
}

/** Sets fog and sky. Missing fog values get their defaults or, with `keep`, stay as they are. */
export function setFogAndSky(stage: SpaceStage, look: StageLook, keep = false): void {
  setSky(stage, look);
  setFog(stage.scene3D, look, keep);
}

function rememberLook({ scene3D: scene, camera, dl }: SpaceStage): () => void {
  const { skyMaterial, reflection, reflectionIntensity } = scene;
  const { near, far, fieldOfView, orthographic, orthographicVerticalSize, clearFlag } = camera;
  const { intensity, shadow, shadowDistance, shadowResolution } = dl;
  const ambient = scene.ambientColor.clone();
  const clear = camera.clearColor.clone();
  const viewport = camera.viewport.clone();
  const light = dl.color.clone();
  const turn = dl.transform.localRotation.clone();
  return () => {
    Object.assign(scene, { skyMaterial, reflection, reflectionIntensity });
    ambient.cloneTo(scene.ambientColor);
    Object.assign(camera, { near, far, fieldOfView, orthographic, orthographicVerticalSize, clearFlag });
    clear.cloneTo(camera.clearColor);
    viewport.cloneTo(camera.viewport);
    Object.assign(dl, { intensity, shadow, shadowDistance, shadowResolution });
    light.cloneTo(dl.color);
    dl.transform.localRotation = turn;
  };
}

function setView({ scene3D, camera }: SpaceStage, { ac, fp, os, cc, vh, cam_a, cam_b }: StageLook): void {
  ac?.cloneTo(scene3D.ambientColor);
  camera.far = fp ?? camera.far;
  camera.fieldOfView = cam_a ?? camera.fieldOfView;
  camera.near = cam_b ?? camera.near;
  cc?.cloneTo(camera.clearColor);
  if (vh !== undefined) camera.viewport.setValue(0, 0, 1, clamp01(vh));
  if (os === undefined) return;
  camera.orthographic = true;
  camera.orthographicVerticalSize = os;
}

function setLight({ dl }: SpaceStage, { lc, li, lq, le, sh, sdist, sres }: StageLook): void {
  lc?.cloneTo(dl.color);
  dl.intensity = li ?? dl.intensity;
  if (lq) dl.transform.localRotation = lq;
  else if (le) dl.transform.localRotationEuler = Conversion.UnityToLayaRE(le);
  if (!sh) return;
  dl.shadow = true;
  dl.shadowDistance = sdist ?? dl.shadowDistance;
  dl.shadowResolution = sres ?? dl.shadowResolution;
}

function setFog(scene: FrameworkScene, { fog, fc, fs, fr, fd, sky }: StageLook, keep: boolean): void {
  if (fog === undefined) return;
  scene.fog_mode = fog;
  if (!fog) return;
  const color = fc ?? fogColorOf(sky) ?? (keep ? scene.fogColor : FOG_COLOR);
  scene.fogColor.setValue(color.x, color.y, color.z);
  scene.fogStart = fs ?? (keep ? scene.fogStart : FOG_START);
  scene.fogRange = fr ?? (keep ? scene.fogRange : FOG_RANGE);
  scene.fog_den = fd ?? (keep ? scene.fog_den : FOG_DENSITY);
}
