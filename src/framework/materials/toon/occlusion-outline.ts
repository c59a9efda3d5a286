import { ShaderSources } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import type { TableClass } from '../table-material';

const ALWAYS = 519;
const EQUAL = 514;
const KEEP = 7680;
const REPLACE = 7681;
const COUNT_UP = 34055;

/**
 * Creates a variant of a material class for figures that are visible through walls: hidden parts are filled with a
 * single colour, and the whole figure has an outline. The variant has the values of `outlined`, and draws the figure
 * itself with the passes of `plain`.
 */
export const withOcclusion = (outlined: TableClass, plain: TableClass, n: string): TableClass =>
  class extends outlined {
    static override n = n;
    static override sceneTime = true;
    static override V: TableClass['V'] = [
      ...outlined.V,
      ['_OccOutlineColor', [1, 1, 0, 1]],
      ['_OccFillColor', [1, 1, 0, 1]],
      ['_GlowColor', [1, 1, 0, 1]],
      ['_FlashColor', [1, 1, 0, 0.4]],
    ];
    static override N: TableClass['N'] = [
      ...outlined.N,
      ['_OccFillDiv', 1],
      ['_OccFillShade', 0.5],
      ['_OccOutlineWidth', 0.03],
      ['_GlowWidth', 1],
      ['_GlowPowerDark', 2.5],
      ['_GlowPower', 2],
      ['_FlashPowerMin', 0.3],
      // Duration of one pulse of glow and flash, in seconds.
      ['_FlashDuan', 1],
    ];

    static override passes(): PassSpec[] {
      const [glowVs, glow] = ShaderSources._dicts('OccGlow');
      const [bodyVs, mark] = ShaderSources._dicts('OccOutlineStencil');
      const [, line] = ShaderSources._dicts('OccOutline');
      const [hullVs, hull] = ShaderSources._dicts('OccFill');
      const [behindVs, behind] = ShaderSources._dicts('OccBehind');
      const [, front] = ShaderSources._dicts('OccFront');
      const marked = { stRef: 2, stComp: ALWAYS, stPass: COUNT_UP, stZFail: REPLACE };
      const around = { stRef: 0, stComp: EQUAL, stPass: KEEP };
      return [
        { vs: glowVs, fs: glow, cull: 1, ZWrite: 0, ZTest: ALWAYS, blend: [770, 1] },
        { vs: bodyVs, fs: mark, ZWrite: 0, ZTest: 515, ...marked },
        { vs: hullVs, fs: line, cull: 1, ZWrite: 0, ZTest: 0, ...around },
        { vs: hullVs, fs: hull, cull: 1, ZWrite: 0 },
        { vs: behindVs, fs: behind, ZWrite: 0, ZTest: 516 },
        ...plain.passes(),
        { vs: bodyVs, fs: front, blend: [770, 771] },
      ];
    }
  };
