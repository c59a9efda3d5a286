import { loader } from '../../engine';
import type { Material, Texture } from '../../scene3d';
import { ResourceRegistry } from '../resources/resource-registry';
import type { FrameworkScene } from './framework-scene';
import { resolveTarget, type StageTarget } from './stage-targets';

/** Name of the cube texture in a sky's material. */
export const SKY_TEXTURE = 'textureCube';

/** Reflection textures that come from a sky's material. */
const loaded = new WeakSet<Texture>();
/** The first reflection texture that didn't come from a sky. `resetReflection` uses it if there is no sky. */
let usual: Texture | null = null;

/** Makes the objects of a scene reflect a loaded sky. */
export function mirrorSky(scene: FrameworkScene, sky: Material, intensity: number): void {
  const { reflection } = scene;
  const texture = sky.values.getTexture(SKY_TEXTURE);
  if (reflection && !loaded.has(reflection)) usual ??= reflection;
  if (texture) loaded.add(texture);
  scene.reflection = texture;
  scene.reflectionIntensity = intensity;
}

/** Cube texture of the sky that the camera or the scene shows. */
export function getSkyTexture(target: StageTarget): Texture | null {
  const { scene, camera } = resolveTarget(target);
  return (camera?.skyMaterial ?? scene?.skyMaterial)?.values.getTexture(SKY_TEXTURE) ?? null;
}

/** Loads a sky's material, by address or resource id, and makes the scene's objects reflect that sky. */
export function setReflection(
  sky: string | number,
  target: StageTarget,
  intensity = 1,
  caller: object | null = null,
  callback?: () => void,
): void {
  const url = typeof sky === 'number' ? ResourceRegistry.Res(sky) : sky;
  const { scene } = resolveTarget(target);
  loader.load(url ?? '', (material) => {
    if (material && scene && !scene.destroyed) mirrorSky(scene, material as Material, intensity);
    callback?.call(caller);
  });
}

/** Makes objects reflect the sky of their own scene again. `destroyOld` frees resources that are no longer used. */
export function resetReflection(target: StageTarget, destroyOld = false): void {
  const { stage, scene } = resolveTarget(target);
  if (!scene?.reflection || !loaded.has(scene.reflection)) return;
  scene.reflection = getSkyTexture(target) ?? usual;
  scene.reflectionIntensity = stage?.weight ?? 1;
  if (destroyOld) loader.dropUnused();
}
