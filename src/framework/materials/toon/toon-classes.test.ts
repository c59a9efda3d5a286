import { beforeAll, expect, test } from 'vitest';
import { createMaterial, materialClasses, materialSteps, Shader } from '../../../scene3d';
import { ShaderSources } from '../../shaders/shader-sources';
import { readShaders } from '../../testing/shaders';
import { ToonLite1, ToonLite2, ToonLite2X, toonClasses } from '.';

beforeAll(readShaders);

const passesOf = (name: string) => Shader.find(name)!.subShaders[0].passes;

test('a variant first builds the classes it is based on, each only once', () => {
  expect(ShaderSources._gExt(new ToonLite2(), 'X')).toBe(ToonLite2X);
  const shaders = ['ToonLite2', 'ToonLite2O', 'ToonLite2X'].map((name) => Shader.find(name));
  expect(shaders).not.toContain(undefined);
  ToonLite2X.init();
  expect(Shader.find('ToonLite2X')).toBe(shaders[2]);
  expect([ShaderSources._gExt(new ToonLite2(), 'Os'), ShaderSources._gExt(new ToonLite2(), 'Yarn')]).toEqual([
    null,
    null,
  ]);
});

test('each class has its passes in order, with their own settings', () => {
  for (const type of toonClasses) type.init();
  const hull = { cull: 1, depthWrite: false };
  const light = { blend: 1, blendSrc: 770 };
  const outlined = (depthWrite: boolean) => [{ cull: 1, depthWrite }, {}];
  const seenThroughWalls = [
    { ...hull, depthTest: 519, ...light, blendDst: 1 },
    { depthWrite: false, depthTest: 515, stencilRef: 2, stencilPass: 34055, stencilDepthFail: 7681 },
    { ...hull, depthTest: 0, stencilRef: 0, stencilTest: 514, stencilPass: 7680 },
    hull,
    { depthWrite: false, depthTest: 516 },
    {},
    { ...light, blendDst: 771 },
  ];
  const special: Record<string, object[]> = {
    ToonShield: [
      { ...hull, depthTest: 515, blend: 1, blendSrc: 1, blendDst: 1 },
      { cull: 2, depthWrite: false, ...light, blendDst: 771 },
    ],
    ToonSkyBox: [{ cull: 0, depthWrite: false }],
    ToonLite1Yarn: [{ cull: 0 }, { cull: 0, depthWrite: false }],
    ToonLite1Water: [{ cull: 2 }, { cull: 1 }],
  };
  const withoutShadow = ['ToonGlass', 'ToonWater1', 'ToonWater2', 'ToonShield', 'ToonSkyBox'];
  for (const { n } of toonClasses) {
    const expected =
      special[n] ?? (n.endsWith('X') ? seenThroughWalls : /Os?$/.test(n) ? outlined(n.endsWith('s')) : [{}]);
    const passes = passesOf(n);
    const drawn = passes.filter(({ mode }) => mode === 'Forward').map(({ state }) => state);
    expect(drawn, n).toMatchObject(expected);
    expect(drawn, n).toHaveLength(expected.length);
    expect(passes.length - drawn.length, n).toBe(withoutShadow.includes(n) ? 0 : 1);
  }
});

test('a class has the ids of its values and switches; a clone copies all values, vectors included', () => {
  for (const type of toonClasses) {
    const material = new type() as unknown as InstanceType<typeof type> & Record<string, unknown>;
    const numbers = type.N.map(([name]) => name);
    const vectors = type.V.map(([name]) => name);
    const ids = type as unknown as Record<string, unknown>;
    for (const name of [...numbers, ...vectors, ...type.T.flat(), ...type.D]) expect(ids[name]).toBe(name);
    for (const name of numbers) material[name] = 7;
    for (const name of vectors) material[name] = [1, 2, 3, 4];
    for (const name of type.D) material[name] = true;
    const copy = material.clone();
    for (const name of [...numbers, ...type.D]) expect(copy[name], `${type.n} ${name}`).toBe(material[name]);
    for (const name of vectors) {
      expect(copy[name]).toEqual(material[name]);
      expect(copy[name]).not.toBe(material[name]);
    }
  }
});

test('the switch of a variant stays on in clones, and after copying a plain material into it', () => {
  const yarn = new (ShaderSources._gExt(new ToonLite1(), 'Yarn')!)();
  yarn.setDefine('_IsYarn', false);
  const copy = yarn.clone();
  expect([copy.hasDefine('_IsYarn'), copy.state.cull]).toEqual([true, 0]);
  const plain = new ToonLite1();
  plain._RimPower = 0.9;
  const water = new (ShaderSources._gExt(plain, 'Water')!)();
  plain.cloneTo(water);
  expect([water.shaderName, water.hasDefine('_IsUseEffectWater'), water.drawnAs]).toEqual([
    'ToonLite1Water',
    true,
    water,
  ]);
  expect(water.values.getNumber('_RimPower')).toBe(0.9);
});

test('a material file that asks for an outline with depth gets the matching class', () => {
  const file = materialSteps.read({ type: 'ToonLite2O', name: 'edge', values: { _IsOutlineDepth: 1 } });
  const ready: string[] = [];
  materialSteps.prepare(file.type, () => ready.push(file.type));
  expect(ready).toEqual(['ToonLite2Os']);
  expect(createMaterial(file, [])).toBeInstanceOf(materialClasses.get('ToonLite2Os')!);
});
