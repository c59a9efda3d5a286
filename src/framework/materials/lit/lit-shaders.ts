import { ShaderSources } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import { LitMaterial } from './lit-material';

/** Switches for fog and lights, with their defaults. The two for spot and point lights have no effect. */
const SWITCHES: typeof LitMaterial.B = [
  ['u_FogEnable', true],
  ['u_LightEnable', true],
  ['u_SpotLightEnable', true],
  ['u_PointLightEnable', true],
];

const DECLARED = 'uniform float u_FogEnable;\nuniform float u_LightEnable;\n';
/** Comment line with which `litPass` marks the end of the built-in code for light, glow and highlight. */
const LIGHT_END = '// End of the light';

/** The built-in lit pass, with switches for fog and light. */
function litPass(declare = '', body = ''): PassSpec {
  // `tail`, the last part of the built-in shader, contains only the fog, so the switch encloses all of it.
  const foggy = (tail: string) => ShaderSources.IEVI(tail, ['', '}'], 'u_FogEnable', 1);
  const fs = ShaderSources.gPS(0, DECLARED + declare, `${LIGHT_END}\n${body}`, foggy);
  return {
    vs: ShaderSources.gVS(0),
    fs: ShaderSources.IEVI(fs, ['color = surfaceColor()', LIGHT_END], 'u_LightEnable', 1),
    state: true,
  };
}

/** Material that is lit like the built-in one, but has switches for fog and light. */
export class BPShader extends LitMaterial {
  static override n = 'BPShader';
  static override sN = 'ShBP';
  static override B = SWITCHES;
  static override look: typeof LitMaterial.look = [{ name: 'albedoColor', kind: 'vector' }];
  static override shadow = true;

  static override passes(): PassSpec[] {
    return [litPass()];
  }
}

/** Lit material with an outline. */
export class BPOutLineShader extends BPShader {
  static override n = 'BPOutLineShader';
  static override sN = 'ShBO';
  static override V: typeof LitMaterial.V = [['u_OutlineColor', 0]];
  static override N: typeof LitMaterial.N = [
    ['u_OutlineWidth', 0.05],
    ['u_OutlineLightness', 1],
  ];

  static override passes(): PassSpec[] {
    const [vs, fs] = ShaderSources._dicts(this.n);
    return [{ vs, fs, cull: 1 }, litPass()];
  }
}

/** Lit material with light along its edges. */
export class BPEdgeLightShader extends BPShader {
  static override n = 'BPEdgeLightShader';
  static override sN = 'ShBEL';
  static override V: typeof LitMaterial.V = [
    ['u_EdgeColor', [0, 0.3, 1, 1]],
    ['u_InnerColor', 0],
  ];
  static override N: typeof LitMaterial.N = [
    ['u_EdgePower', 1.2],
    ['u_EdgeStrength', 1.2],
  ];

  static override passes(): PassSpec[] {
    const [declare, body] = ShaderSources._dicts(this.n);
    return [litPass(declare, body)];
  }
}
