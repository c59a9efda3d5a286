import type { MaterialTables } from '../mat-builder';
import { TableMaterial } from '../table-material';
import { SURFACE_PICTURES } from './surface-pictures';

/** Toon lighting for objects that can dissolve. */
export class ToonLite2 extends TableMaterial {
  static override n = 'ToonLite2';
  static override shadow = true;
  static override D: MaterialTables['D'] = [
    '_IsHighLight',
    '_IsSingleColor',
    '_IsDissolve',
    '_IsLight',
    '_IsLightDir',
    '_IsFog',
  ];
  static override T: MaterialTables['T'] = [
    ...SURFACE_PICTURES,
    ['_DissolveNoiseTex', '_IsDissolveNoiseTex'],
  ];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_BaseTint', [1, 1, 1, 0]],
    ['_LightColor', 0],
    ['_IndirectColor', 0],
    ['_ShadowAddColor', 0],
    ['_HighLightColor', 0],
    ['_MatcapColor', 0],
    ['_EmissionColor', [1, 1, 1, 0]],
    ['_LightDir', 0],
    ['_DissolveNoiseOffset', 0],
  ];
  static override N: MaterialTables['N'] = [
    ['_NormalScale', 1],
    ['_AOScale', 1],
    ['_RoughnessScale', 0],
    ['_EmissionStrength', 1],
    ['_BaseCellSharpness', 0.01],
    ['_BaseCellOffset', 0],
    ['_HighLightOffset', 0],
    // Frequency at which the highlight pulses, in radians per second; 0 keeps it on.
    ['_HighLightPing', 0],
    ['_HighLightShadowMask', 0],
    ['_MatcapScale', 0],
    ['_MetcapShadowMask', 0],
    ['_ReflectScale', 1],
    ['_DissolveAmount', 0],
    ['_DissolveEdge', 0.05],
  ];
}
