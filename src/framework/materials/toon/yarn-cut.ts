import type { PassSpec } from '../mat-builder';
import type { TableClass } from '../table-material';
import { putAt, withHeight } from './program-marks';

/**
 * Shader functions for a figure of yarn that is cut open at a height. Beyond the cut, only a band of thread is visible.
 */
const CUT = /* glsl */ `
#include "_LightMap.glsl"
uniform vec4 _YarnCutColor;
uniform float _YarnInner;
uniform float _YarnHeight;
in float v_Height;
// Returned for a figure without a cut.
const float WHOLE = -1000.0;

float beyondCut() {
#if defined(_IsYarn) && defined(_IsYarnCut)
  if (_YarnHeight == 0.0) return WHOLE;
#ifdef _IsYarnYReverse
  return _YarnHeight - v_Height;
#else
  return v_Height - _YarnHeight;
#endif
#else
  return WHOLE;
#endif
}

vec3 threadColor(float lit) {
  return _YarnCutColor.rgb * bakedLight() * mix(0.6 + _ShadowAddColor.rgb, 0.7 + _LightColor.rgb * 0.5, lit);
}
`;

const OPEN = /* glsl */ `
  float beyond = beyondCut();
  if (beyond > _YarnInner) discard;
`;

const BAND = /* glsl */ `
  // Stripes, as if threads ran around the figure.
  if (beyond > 0.0) result = threadColor(lit) * (0.8 + 0.2 * sin(v_Height * 90.0));
`;

const INSIDE = /* glsl */ `
  // The inner side is drawn only near the cut. Farther down it would show through thin parts.
  if (beyond < -_YarnInner) discard;
  result = threadColor(lit) * 0.75;
`;

const withBakedLight = (vertex: string): string =>
  putAt(putAt(vertex, '@declare', '#include "_LightMapVS.glsl"'), '@end', 'placeLight();');

/** Creates a variant of a material class for figures of yarn that can be cut open at a height. */
export const withYarnCut = (base: TableClass, n: string): TableClass =>
  class extends base {
    static override n = n;
    static override D: TableClass['D'] = [...base.D, '_IsYarn', '_IsYarnYReverse', '_IsYarnCut'];
    static override T: TableClass['T'] = [...base.T, ['_LightMap', '_IsLightMap']];
    static override V: TableClass['V'] = [...base.V, ['_YarnCutColor', 1]];
    static override N: TableClass['N'] = [
      ...base.N,
      ['_YarnInner', 0.5],
      // Height of the cut above the figure's foot, in the figure's local units; 0 for no cut.
      ['_YarnHeight', 0],
      ['_YarnWidth', 0.05],
    ];

    constructor() {
      super();
      this.setDefine('_IsYarn', true);
    }
    override clonePost(): void {
      this.setDefine('_IsYarn', true);
      this.setState({ cull: 0 });
    }

    static override passes(): PassSpec[] {
      const [{ vs, fs }] = base.passes();
      const outer = withBakedLight(withHeight(vs));
      const open = putAt(putAt(fs, '@declare', CUT), '@begin', OPEN);
      const thinner = 'gl_Position = u_ViewProjection * vec4(v_Position - v_Normal * _YarnWidth, 1.0);';
      const inner = putAt(putAt(outer, '@declare', 'uniform float _YarnWidth;'), '@end', thinner);
      return [
        { vs: outer, fs: putAt(open, '@end', BAND), state: true, cull: 0 },
        { vs: inner, fs: putAt(open, '@end', INSIDE), cull: 0, ZWrite: 0 },
      ];
    }
  };
