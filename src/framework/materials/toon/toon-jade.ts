import type { MaterialTables } from '../mat-builder';
import { TableMaterial } from '../table-material';
import { RIM_LOOK } from './rim-look';

const STONE = [0.2358491, 0.2236116, 0.2236116, 0];

/** Polished, translucent stone. */
export class ToonJade extends TableMaterial {
  static override n = 'ToonJade';
  static override shadow = true;
  static override look = RIM_LOOK;
  static override D: MaterialTables['D'] = [
    '_IsGradientOverrider',
    '_IsUseNormalMap',
    // Despite its name, the switch for a second, softer rim light.
    '_IsUseNormalMap2',
    '_FadeColorDirY',
    '_IsFog',
  ];
  static override T: MaterialTables['T'] = [
    ['_GradientNoise', '_IsGradientNoise'],
    ['_ColorNoise1', '_IsColorNoise1'],
    ['_ColorNoise2', '_IsColorNoise2'],
    ['_RimNoise', '_IsUseRimNoise'],
  ];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_BaseTint', [1, 1, 1, 0]],
    ['_LightColor', 0],
    ['_ShadowAddColor', 0],
    ['_RimColor', [1, 1, 1, 0]],
    ['_FadeColorF', 1],
    ['_FadeColorB', [0.5, 0.5, 0.5, 1]],
    ['_ColorNoise2Dark', 0],
    ['_RefractionColorLight', STONE],
    ['_RefractionColorDark', STONE],
  ];
  static override N: MaterialTables['N'] = [
    ['_BaseCellSharpness', 0.01],
    ['_BaseCellOffset', 0],
    ['_FadeColorOffset', 0],
    ['_FadeColorScale', 0],
    ['_Noise1Scale', 1],
    ['_Noise2Lighter', 1],
    ['_Noise2Draker', 0],
    ['_Noise2Scale', 1],
    ['_RimPower', 0.4],
    ['_RimOffset', 0.6],
    ['_RimOffset2', 0.5],
    ['_RefractionNoiseScale', 3],
    ['_RefractionShadowMask', 0],
  ];
}
