import type { Quat, Vec3, Vec4 } from '../../engine';
import type { Camera, DirectionalLight } from '../../scene3d';
import { ColorVec3 } from '../numbers/colors';
import { Conversion } from '../numbers/conversion';
import type { FrameworkScene } from './framework-scene';

/** What a mode may ask of its stage; for what it leaves out the scene's file holds. Colours are 0 to 1. */
export interface StageLook {
  /** Colour of the light from all sides. */
  ac?: Vec3;
  /** Camera: end of sight, height of a view without perspective, colour behind everything. */
  fp?: number;
  os?: number;
  cc?: Vec4;
  /** Directional light: colour, intensity, and its turn or its angles in the authoring tool. */
  lc?: Vec3;
  li?: number;
  lq?: Quat;
  le?: Vec3;
  /** Fog on or off, its colour, start and length of the way to full fog. */
  fog?: boolean;
  fc?: Vec3;
  fs?: number;
  fr?: number;
}

interface Stage {
  scene3D: FrameworkScene;
  camera: Camera;
  dl: DirectionalLight;
}

const FOG_COLOR = new ColorVec3(99, 242, 243);
const FOG_START = 30;
const FOG_RANGE = 100;

/** Brings back how the scenes' files have them: the next stage on the same scene asks for other things. */
const restorers = new WeakMap<FrameworkScene, () => void>();

export function dressStage(stage: Stage, look: StageLook): void {
  const { scene3D: scene } = stage;
  const restore = restorers.get(scene) ?? rememberLook(stage);
  restorers.set(scene, restore);
  restore();
  setView(stage, look);
  setLight(stage, look);
  setFog(scene, look);
}

function rememberLook({ scene3D: scene, camera, dl }: Stage): () => void {
  const { skyMaterial } = scene;
  const { far, orthographic, orthographicVerticalSize } = camera;
  const { intensity } = dl;
  const ambient = scene.ambientColor.clone();
  const clear = camera.clearColor.clone();
  const light = dl.color.clone();
  const turn = dl.transform.localRotation.clone();
  return () => {
    scene.skyMaterial = skyMaterial;
    ambient.cloneTo(scene.ambientColor);
    Object.assign(camera, { far, orthographic, orthographicVerticalSize });
    clear.cloneTo(camera.clearColor);
    dl.intensity = intensity;
    light.cloneTo(dl.color);
    dl.transform.localRotation = turn;
  };
}

function setView({ scene3D, camera }: Stage, { ac, fp, os, cc }: StageLook): void {
  ac?.cloneTo(scene3D.ambientColor);
  camera.far = fp ?? camera.far;
  cc?.cloneTo(camera.clearColor);
  if (os === undefined) return;
  camera.orthographic = true;
  camera.orthographicVerticalSize = os;
}

function setLight({ dl }: Stage, { lc, li, lq, le }: StageLook): void {
  lc?.cloneTo(dl.color);
  dl.intensity = li ?? dl.intensity;
  if (lq) dl.transform.localRotation = lq;
  else if (le) dl.transform.localRotationEuler = Conversion.UnityToLayaRE(le);
}

function setFog(scene: FrameworkScene, { fog, fc, fs, fr }: StageLook): void {
  if (fog === undefined) return;
  scene.fog = fog;
  if (!fog) return;
  (fc ?? FOG_COLOR).cloneTo(scene.fogColor);
  scene.fogStart = fs ?? FOG_START;
  scene.fogRange = fr ?? FOG_RANGE;
}
