import type { Vec3, Vec4 } from '../../engine';
import { ClearFlag, type Material, PlainMaterial, type Texture } from '../../scene3d';
import { Colors } from '../numbers/colors';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerValues } from '../save/player-values';
import type { SpaceStage } from './space-stage';
import { mirrorSky, SKY_TEXTURE } from './stage-reflection';

export interface SkyLook {
  /** Pictures of a sky, or the resource id of a sky's material. */
  sky?: Texture | number;
  /** What lies behind everything: the sky or a plain colour, and that colour. */
  skm?: ClearFlag;
  skc?: Vec4;
  /** So many levels have the same sky, chosen by the player's level. */
  skl?: number;
  /** How strongly things mirror it. */
  weight?: number;
}

/** Resource ids of the skies that levels choose from. */
const FIRST_SKY = 21000;
const LAST_SKY = 21999;

const isTexture = (sky: SkyLook['sky']): sky is Texture => typeof sky === 'object';

/** Without a mode, or levels to choose by, the sky stays as it is. */
export function setSky(stage: SpaceStage, { sky, skm, skc, skl = 0, weight = 1 }: SkyLook): void {
  const { scene3D: scene, camera } = stage;
  if (skm === undefined && skl <= 0) return;
  if (skm === ClearFlag.Color && skl <= 0) {
    camera.clearFlag = ClearFlag.Color;
    skc?.cloneTo(camera.clearColor);
    return;
  }
  camera.clearFlag = ClearFlag.Sky;
  stage.weight = weight;
  scene.reflectionIntensity = weight;
  if (isTexture(sky)) {
    scene.skyMaterial ??= skyOf(sky);
    return;
  }
  const { build } = stage;
  const id = skl > 0 ? skyForLevel(skl) : (sky ?? -1);
  if (id < 0) return;
  void InstancePools.g<Material>({ id }).then((material) => {
    if (!material || stage.build !== build || scene.destroyed) return;
    camera.skyMaterial = material;
    mirrorSky(scene, material, weight);
  });
}

/** A sky's pictures carry the colour of its fog in their name, behind the first "_". */
export function fogColorOf(sky: SkyLook['sky']): Vec3 | Vec4 | null {
  return isTexture(sky) ? Colors.hex(sky.name.slice(sky.name.indexOf('_') + 1)) : null;
}

/** -1 while there are none to choose from. */
export function skyForLevel(levelsPerSky: number): number {
  const count = ResourceRegistry.countInRange(FIRST_SKY, LAST_SKY);
  if (count === 0) return -1;
  const index = Math.floor((PlayerValues.getGrade() - 1) / levelsPerSky) % count;
  return ResourceRegistry.idInRange(Math.max(index, 0), FIRST_SKY, LAST_SKY);
}

function skyOf(texture: Texture): Material {
  const material = PlainMaterial.of('SkyBox');
  material.setTexture(SKY_TEXTURE, texture);
  return material;
}
