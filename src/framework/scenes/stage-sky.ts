import type { Vec3, Vec4 } from '../../engine';
import { ClearFlag, type Material, PlainMaterial, type Texture } from '../../scene3d';
import { Colors } from '../numbers/colors';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerValues } from '../save/player-values';
import type { SpaceStage } from './space-stage';
import { mirrorSky, SKY_TEXTURE } from './stage-reflection';

export interface SkyLook {
  /** Cube texture of a sky, or resource id of a sky's material. */
  sky?: Texture | number;
  /** Background of the stage: the sky or a plain colour (`skm`), and that colour (`skc`). */
  skm?: ClearFlag;
  skc?: Vec4;
  /** If above 0, the sky depends on the player's level, and changes each time this many levels are passed. */
  skl?: number;
  /** Intensity with which objects reflect the sky. */
  weight?: number;
}

/** First and last resource id of the skies among which the player's level chooses. */
const FIRST_SKY = 21000;
const LAST_SKY = 21999;

const isTexture = (sky: SkyLook['sky']): sky is Texture => typeof sky === 'object';

/** Sets the sky or the background colour. Without `skm` and `skl` both stay as they are. */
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

/** Fog colour for a sky texture: the hex colour after the first "_" in its name. Null if `sky` isn't a texture. */
export function fogColorOf(sky: SkyLook['sky']): Vec3 | Vec4 | null {
  return isTexture(sky) ? Colors.hex(sky.name.slice(sky.name.indexOf('_') + 1)) : null;
}

/** Resource id of the sky for the player's level; -1 if there are no skies. */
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
