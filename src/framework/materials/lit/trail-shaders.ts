import type { Vec4 } from '../../../engine';
import { ShaderSources, TRAIL } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import { LitMaterial } from './lit-material';

/** Material with the built-in trail shader; base of the other trail materials. */
export class TrailShader extends LitMaterial {
  static override n = 'TrailShader';
  static override sN = 'ShTr';
  static override kind: typeof LitMaterial.kind = 'Trail';
  static override family: typeof LitMaterial.family = TRAIL;

  constructor() {
    super();
    this.setDefine('LOCAL', false);
  }

  /** Once `tag_pos` is set, the trail's points are relative to this position. */
  override setVector(name: string, value: Vec4 | ArrayLike<number>): void {
    super.setVector(name, value);
    if (name === 'tag_pos') this.setDefine('LOCAL', true);
  }

  static override passes(): PassSpec[] {
    return [{ vs: ShaderSources.gVS(TRAIL), fs: ShaderSources.gPS(TRAIL), state: true }];
  }
}

/** Trail of smoke that rises and sways. With `tag_pos` it follows a moving object. */
export class TrailSmokeShader extends TrailShader {
  static override n = 'TrailSmokeShader';
  static override sN = 'ShTS';
  static override V: typeof LitMaterial.V = [['tag_pos', 0]];
  static override N: typeof LitMaterial.N = [
    // How far the oldest smoke drifts away; at 0 the trail is a plain ribbon.
    ['u_xp', 1],
    ['u_SmokeSize', 0.5],
  ];
  declare tag_pos: Vec4;

  override setNumber(name: string, value: number): void {
    super.setNumber(name, value);
    if (name === 'u_xp') this.setDefine('SMOKE', value !== 0);
  }

  static override passes(): PassSpec[] {
    const [declare, body] = ShaderSources._dicts(this.n);
    return [{ vs: ShaderSources.gVS(TRAIL, declare, body), fs: ShaderSources.gPS(TRAIL), state: true }];
  }
}

/** Trail that burns away. */
export class ShTA0 extends TrailShader {
  static override n = 'ShTA0';
  static override sN = 'ShTA0';
  static override V: typeof LitMaterial.V = [
    ['_A_Color', 1],
    ['_A_TilingOffset', 1],
    ['_NoiseTiling', 1],
    // Speeds at which the colour texture and the noise texture scroll, in texture sizes per second.
    ['_A_Panner', 0],
    ['_NoisePanner', 0],
    ['_EdgeColor', 0],
    ['_Burning', [10, 3, 0.1, 1]],
    ['_CoreColor', 0],
  ];

  static override passes(): PassSpec[] {
    const [declare, body] = ShaderSources._dicts(this.n);
    return [
      {
        vs: ShaderSources.gVS(TRAIL),
        fs: ShaderSources.gPS(TRAIL, declare, '', undefined, () => body),
        state: true,
      },
    ];
  }
}
