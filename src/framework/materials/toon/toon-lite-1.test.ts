import { beforeAll, expect, test, vi } from 'vitest';
import { Vec4 } from '../../../engine';
import {
  createMaterial,
  encodeShaderText,
  materialClasses,
  PlainMaterial,
  Shader,
  type Texture,
} from '../../../scene3d';
import { ShaderSources } from '../../shaders/shader-sources';
import { MatBuilder, type MaterialTables } from '../mat-builder';
import { ToonLite1 } from './toon-lite-1';

let texture: Texture | null;

/**
 * As at the start of the game, `ShaderSources` comes first: it copies the built-in shaders when they are registered.
 */
beforeAll(() => {
  ShaderSources.IS();
  texture = PlainMaterial.of('Lit').values.getTexture('albedoTexture');
  const text = encodeShaderText({
    ToonLite1: ['void main() {}', 'void main() { /* Aa Zz 09 */ }'],
    Other: ['v', 'f'],
  });
  expect(text).not.toContain('main');
  ShaderSources._PoS(text);
  ToonLite1.init();
});

test('the packaged shader text is restored exactly; keys are trimmed, incomplete records skipped', () => {
  expect(ShaderSources._dicts('ToonLite1')).toEqual(['void main() {}', 'void main() { /* Aa Zz 09 */ }']);
  expect(() => ShaderSources._dicts('Missing')).toThrow('"Missing"');
  const kept = ShaderSources._sdict;
  ShaderSources.parseSources('abc^^^ key @@@text^^^abcd^^^key@@@later');
  expect([...ShaderSources._sdict]).toEqual([
    ['key', 'later'],
    ['abcd', ''],
  ]);
  ShaderSources._sdict = kept;
});

test('new shaders are composed from the pieces of the lit one', () => {
  const program = ShaderSources.gPS(0, 'uniform float edge;', 'color.r += edge;', (end) => `${end}// last`);
  expect(program).toMatch(
    /uniform float edge;.*void main.*lightOn.*color\.r \+= edge;.*u_FogColor.*\/\/ last$/s,
  );
  const edited = ShaderSources.gPS(0, '', 'unused', undefined, () => 'void main() {');
  expect(edited).not.toMatch(/unused|lightOn/);
  expect(ShaderSources.gVS(0)).toContain('placeVertex');
});

test('a material has defaults, switches for its textures, and vectors that can be changed in place', () => {
  const toon = new ToonLite1();
  const free = toon as unknown as Record<string, unknown>;
  expect([toon._RimPower, toon._RimOffset, toon._IsUseNormalMap]).toEqual([0.4, 0.6, false]);
  expect(toon._RimColor).toEqual(new Vec4(1, 1, 1, 0));
  expect(free._FadeColorF).toEqual(new Vec4(1, 1, 1, 1));
  free._Matcap = texture;
  expect(free._IsUseWorldMatcap).toBe(true);
  free._Matcap = null;
  expect(free._IsUseWorldMatcap).toBe(false);
  const stored = toon._RimColor;
  free._RimColor = [1, 0, 0, 0];
  expect(toon._RimColor).toBe(stored);
  expect(stored).toEqual(new Vec4(1, 0, 0, 0));
});

test('a material file overrides the defaults; unknown render modes change nothing', () => {
  const file = {
    type: 'ToonLite1',
    name: 'Player_1',
    state: { depthTest: 515 },
    textures: [{ name: '_BaseColor', path: 'a.png' }],
    vectors: { _BaseTint: [1, 0.5, 0, 0] },
    values: { _IsFog: 1, _IsSnow: 0, _RimPower: 0.8 },
    defines: ['_FOG_ON'],
  };
  const toon = createMaterial(file, [texture]) as ToonLite1;
  expect(['_IsBaseColor', '_IsFog', '_IsSnow', '_FOG_ON'].map((name) => toon.hasDefine(name))).toEqual([
    true,
    true,
    false,
    true,
  ]);
  expect([toon.state.depthTest, toon.state.renderQueue, toon._RimPower]).toEqual([515, 2000, 0.8]);
  const modes = toon as unknown as { renderMode: number };
  modes.renderMode = 1;
  expect(toon.state.depthTest).toBe(515);
  modes.renderMode = 0;
  expect(toon.state).toMatchObject({
    renderQueue: 3001,
    blend: 1,
    blendSrc: 770,
    blendDst: 771,
    depthWrite: false,
  });
});

test('a copy with another rim light is drawn in the same batch as the original', () => {
  const shared = new ToonLite1();
  const enemy = shared.clone();
  enemy._IsUseNormalMap = true;
  enemy._RimColor = new Vec4(1, 0, 0, 0);
  enemy._RimPower = 0.8;
  expect([shared._IsUseNormalMap, shared._RimPower]).toEqual([false, 0.4]);
  expect(enemy.drawnAs).toBe(shared);
  (enemy as unknown as Record<string, unknown>)._IsSnow = true;
  expect(enemy.drawnAs).toBe(enemy);
});

test('a class is built once, with its passes in order and their own settings', () => {
  class Shell extends ToonLite1 {
    static override n = 'Shell';
    static override look: MaterialTables['look'] = [];
    override clonePost(): void {
      this._RimPower = 1;
    }
  }
  const pass = { vs: 'v', fs: 'f', state: true };
  const build = () => {
    if (MatBuilder.ci(Shell))
      MatBuilder.i(Shell, [{ ...pass, cull: 1, ZWrite: 0, blend: [1, 1] }, pass], true);
  };
  build();
  build();
  expect(materialClasses.get('Shell')).toBe(Shell);
  expect(new Shell().clone()._RimPower).toBe(1);
  const { passes } = Shader.find('Shell')!.subShaders[0];
  expect(passes.map(({ mode }) => mode)).toEqual(['Forward', 'Forward', 'ShadowCaster']);
  expect(passes[0].state).toEqual({ cull: 1, depthWrite: false, blend: 1, blendSrc: 1, blendDst: 1 });

  class Film extends ToonLite1 {
    static override n = 'Film';
  }
  MatBuilder.i(Film, ['v', 'f']);
  const film = Shader.find('Film')!.subShaders[0].passes;
  expect(film).toEqual([
    { vertex: 'v', fragment: 'f', stateMap: passes[1].stateMap, mode: 'Forward', state: {} },
  ]);
});

test('a material of an unknown class falls back to plain lit colours', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const file = {
    type: 'Unheard',
    name: 'x',
    textures: [{ name: '_BaseColor', path: 'a.png' }],
    values: { _Odd: 1 },
  };
  const plain = createMaterial(file, [texture]);
  expect(plain.shaderName).toBe('BLINNPHONG');
  expect(warn).toHaveBeenCalledOnce();
});
