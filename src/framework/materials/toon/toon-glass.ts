import { type MaterialTables, RenderMode } from '../mat-builder';
import { TableMaterial } from '../table-material';
import { RIM_LOOK } from './rim-look';

/** Glass: transparent in the middle, reflecting towards its edges. */
export class ToonGlass extends TableMaterial {
  static override n = 'ToonGlass';
  static override mode = RenderMode.transparent;
  static override look = RIM_LOOK;
  static override D: MaterialTables['D'] = ['_IsFog', '_IsUseNormalMap'];
  static override T: MaterialTables['T'] = [['_Matcap', '_IsUseWorldMatcap']];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_BaseTint', [1, 1, 1, 0.0034]],
    ['_HighLightColor', 1],
    ['_RimColor', [1, 1, 1, 0]],
  ];
  static override N: MaterialTables['N'] = [
    ['_NGRefractIntensity', 1],
    ['_NGAlphaClipValue', 0],
    ['_HighLightSmooth', 0],
    ['_HighLightPing', 0],
    ['_RimPower', 0.4],
    ['_RimOffset', 0.6],
  ];
}
