import { ShaderSources } from '../../shaders/shader-sources';
import { type MaterialTables, type PassSpec, RenderMode } from '../mat-builder';
import { TableMaterial } from '../table-material';

/** Glowing shield. Draws its far side first, then the near side over it. */
export class ToonShield extends TableMaterial {
  static override n = 'ToonShield';
  static override mode = RenderMode.transparent;
  static override V: MaterialTables['V'] = [
    ['_ShieldColor', [0.95, 0.05, 0.08, 0.5]],
    ['_RimColor', [1, 0.2, 0.15, 1]],
  ];
  static override N: MaterialTables['N'] = [
    ['_Thickness', 1.15],
    ['_RimPower', 2.2],
    ['_RimGain', 1],
    ['_BackAlphaMul', 1],
    ['_BackRimPower', 2.2],
    ['_BackRimGain', 0.8],
  ];

  static override passes(): PassSpec[] {
    const [vs, far] = ShaderSources._dicts(this.n);
    const [near] = ShaderSources._dicts(`${this.n}_1`);
    return [
      { vs, fs: far, state: true, cull: 1, ZWrite: 0, ZTest: 515, blend: [1, 1] },
      { vs, fs: near, cull: 2, ZWrite: 0, blend: [770, 771] },
    ];
  }
}
