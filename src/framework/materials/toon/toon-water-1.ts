import type { MaterialTables } from '../mat-builder';
import { TableMaterial } from '../table-material';

/** Open water with crossing waves. */
export class ToonWater1 extends TableMaterial {
  static override n = 'ToonWater1';
  static override sceneTime = true;
  static override D: MaterialTables['D'] = ['_IsFog'];
  static override T: MaterialTables['T'] = [
    ['_BaseColor', '_IsBaseColor'],
    ['_NormalMap', '_IsNormalMap'],
  ];
  static override V: MaterialTables['V'] = [
    ['u_TilingOffset', [1, 1, 0, 0]],
    ['_BGSpeed', 0],
  ];
  static override N: MaterialTables['N'] = [
    ['_WaveScale', 1],
    ['_RefScale', 0.7],
    ['_WaveSpeed', 1],
    ['_WaveHeight', 0.5],
  ];
}
