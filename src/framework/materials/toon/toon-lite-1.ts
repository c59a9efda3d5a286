import type { Vec4 } from '../../../engine';
import type { MaterialTables } from '../mat-builder';
import { TableMaterial } from '../table-material';
import { RIM_LOOK } from './rim-look';
import { SURFACE_PICTURES } from './surface-pictures';

/** Material of all soldiers and weapons: toon lighting, matcap texture, rim light. */
export class ToonLite1 extends TableMaterial {
  static override n = 'ToonLite1';
  static override D: MaterialTables['D'] = [
    '_IsOrthographic',
    '_IsLight',
    '_IsHighLight',
    '_IsSnowInEnd',
    '_IsFog',
    '_IsLightDir',
    '_IsSingleColor',
    '_IsSnow',
    '_IsUseNormalMap',
  ];
  static override T: MaterialTables['T'] = [...SURFACE_PICTURES, ['_SnowTex', '_IsSnowTex']];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_BaseTint', [1, 1, 1, 0]],
    ['_EmissionColor', [1, 1, 1, 0]],
    ['_RimColor', [1, 1, 1, 0]],
    ['_CustomInverseDir', [1, 0, 0, 0]],
    ['_FadeColorF', 1],
    ['_FadeColorB', 1],
    ['_LightColor', 0],
    ['_ShadowAddColor', 0],
    ['_ReflectOffset', 0],
    ['_IndirectColor', 0],
    ['_HighLightColor', 0],
    ['_MatcapColor', 0],
    ['_inverseColor', 0],
    ['_LightDir', 0],
  ];
  static override N: MaterialTables['N'] = [
    ['_RoughnessScale', 0],
    ['_NormalScale', 1],
    ['_AOScale', 1],
    ['_EmissionStrength', 1],
    ['_BaseCellSharpness', 0.01],
    ['_BaseCellOffset', 0],
    ['_HighLightShadowMask', 0],
    ['_HighLightOffset', 0],
    ['_MatcapScale', 0],
    ['_ReflectScale', 1],
    ['_MetcapShadowMask', 0],
    ['_RimPower', 0.4],
    ['_RimOffset', 0.6],
    ['_RimShadowScale', 0],
    ['_RimLightMul', 1],
    ['_CustomInvertLightDir', 0],
    ['_inverseLightSmooth', 1],
    ['_inverseLightOffset', 0],
    ['_FadeColorDirY', 0],
    ['_FadeColorOffset', 0],
    ['_FadeColorScale', 0],
    ['_SnowPower', 0.15],
  ];
  static override look = RIM_LOOK;
  static override shadow = true;

  declare _RimColor: Vec4;
  declare _RimPower: number;
  declare _RimOffset: number;
  declare _IsUseNormalMap: boolean;
}
