import { ShaderSources } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import type { TableClass } from '../table-material';
import { putAt, withHeight } from './program-marks';

/** Creates a variant of a material class for figures of glass with water inside. */
export const withWaterView = (base: TableClass, n: string): TableClass =>
  class extends base {
    static override n = n;
    static override sceneTime = true;
    static override D: TableClass['D'] = [
      ...base.D,
      '_IsUseEffectWater',
      '_IsUseViewTex',
      '_IsFlipX',
      '_IsWaterLine',
    ];
    static override T: TableClass['T'] = [
      ...base.T,
      ['_ViewTexA', '_IsViewTexA'],
      ['_ViewTexB', '_IsViewTexB'],
      ['_ViewTexBackB', '_IsViewTexBackB'],
    ];
    static override V: TableClass['V'] = [
      ...base.V,
      // Local heights of the figure's foot and head, then factor and offset for a point's height between them (0 to 1).
      ['_HightRemap', [0, 1, 1, 0]],
      ['_ViewTexAColor', 1],
      ['_ViewTexBColor', 1],
      ['_ViewTexBackB_Color', 1],
      ['_InnerGlowColor', 1],
      ['_ViewTexASpeed', 0],
      ['_ViewTexBSpeed', 0],
      ['_ViewTexTiling', [1, 1, 0, 0]],
    ];
    static override N: TableClass['N'] = [
      ...base.N,
      // Water level, as a fraction of the figure's height.
      ['_WaterHight', 0.5],
      ['_WaterVaveX', 0],
      ['_WaterVaveZ', 0],
      ['_WaterVaveHight', 0.1],
      ['_WaterWideth', 10],
      ['_WaterSpeed', 5],
      ['_WaterTexSpeedX', 0],
      ['_WaterTexSpeedY', 0],
      ['_ViewTexALum', 0],
      ['_ViewTexBLum', 0],
      ['_ViewTexScale', 1],
      ['_ViewRefractiveIndex', 0],
      ['_InnerGlowStrength', 0],
      ['_InnerGlowPower', 2],
    ];

    constructor() {
      super();
      this.setDefine('_IsUseEffectWater', true);
    }
    override clonePost(): void {
      this.setDefine('_IsUseEffectWater', true);
    }

    static override passes(): PassSpec[] {
      const parts = [0, 1, 2].flatMap((i) => ShaderSources._dicts(`ToonLite1Water_${i}`));
      const [declare, begin, baseLines, end, backVs, backFs] = parts;
      const [{ vs, fs }] = base.passes();
      let front = putAt(putAt(fs, '@declare', declare), '@begin', begin);
      front = putAt(putAt(front, '@base', baseLines), '@end', end);
      return [
        { vs: withHeight(vs), fs: front, state: true, cull: 2 },
        { vs: withHeight(backVs), fs: putAt(backFs, '@declare', declare), cull: 1 },
      ];
    }
  };
