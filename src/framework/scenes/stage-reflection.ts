import { loader } from '../../engine';
import type { Material, Texture } from '../../scene3d';
import { ResourceRegistry } from '../resources/resource-registry';
import type { FrameworkScene } from './framework-scene';
import { resolveTarget, type StageTarget } from './stage-targets';

/** Slot of a sky's material. */
export const SKY_TEXTURE = 'textureCube';

/** Reflections that came from a file of their own. */
const loaded = new WeakSet<Texture>();
/** The first one that didn't: what things mirror when there is no sky either. */
let usual: Texture | null = null;

/** Lets the things of a scene mirror the pictures of a loaded sky. */
export function mirrorSky(scene: FrameworkScene, sky: Material, intensity: number): void {
  const { reflection } = scene;
  const texture = sky.values.getTexture(SKY_TEXTURE);
  if (reflection && !loaded.has(reflection)) usual ??= reflection;
  if (texture) loaded.add(texture);
  scene.reflection = texture;
  scene.reflectionIntensity = intensity;
}

/** The pictures of the sky that is seen there. */
export function getSkyTexture(target: StageTarget): Texture | null {
  const { scene, camera } = resolveTarget(target);
  return (camera?.skyMaterial ?? scene?.skyMaterial)?.values.getTexture(SKY_TEXTURE) ?? null;
}

/** Lets things mirror the sky of a material, by its address or resource id. */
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

/** Lets them mirror their own sky again; `destroyOld` frees what nothing uses any more. */
export function resetReflection(target: StageTarget, destroyOld = false): void {
  const { stage, scene } = resolveTarget(target);
  if (!scene?.reflection || !loaded.has(scene.reflection)) return;
  scene.reflection = getSkyTexture(target) ?? usual;
  scene.reflectionIntensity = stage?.weight ?? 1;
  if (destroyOld) loader.dropUnused();
}
