import { resourcePath } from '../../src/content/registry';
import { Vec3 } from '../../src/engine';
import type { Material, Node3D, Scene3D } from '../../src/scene3d';
import { loadFile, loadTree } from './studio';

const BACKDROP = 4001;
/** Base resource id of the skies: the id of a theme's sky is this plus the theme's number. Theme 0 has no sky. */
const SKIES = 3501;

/** Adds ground, sky and fog of the Home mode in one of its themes (0 to 2). */
export async function dressStage(scene: Scene3D, theme: number): Promise<void> {
  scene.fog = true;
  scene.fogColor = new Vec3(223 / 255, 248 / 255, 1);
  scene.fogStart = 100;
  scene.fogRange = 175;
  const ground = await loadTree(resourcePath(BACKDROP));
  if (ground) showOnly(scene.addChild(ground), theme);
  if (theme === 0) return;
  const sky = await loadFile<Material>(resourcePath(SKIES + theme));
  scene.skyMaterial = sky ?? scene.skyMaterial;
}

export function showOnly(parent: Node3D, index: number): void {
  parent.children.forEach((child, i) => {
    child.active = i === index;
  });
}
