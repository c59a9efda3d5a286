import { beforeAll, expect, test, vi } from 'vitest';
import { createMaterial, materialSteps, Shader } from '../../../scene3d';
import { readShaders } from '../../testing/shaders';
import { BPEdgeLightShader, BPOutLineShader, BPShader, ShTA0, TrailSmokeShader } from '.';

beforeAll(() => {
  readShaders();
  for (const type of [BPOutLineShader, BPEdgeLightShader, TrailSmokeShader, ShTA0]) type.init();
});

test('values can be read and set only by names that the class or its parents define', () => {
  const edge = new BPEdgeLightShader();
  expect([edge.get('u_FogEnable'), edge.get('u_EdgePower'), edge.get('u_OutlineWidth')]).toEqual([
    true,
    1.2,
    undefined,
  ]);
  edge.set('u_FogEnable', false);
  edge.set('u_EdgeColor', [1, 0, 0, 1]);
  expect([edge.values.getNumber('u_FogEnable'), edge.values.getVector('u_EdgeColor')?.x]).toEqual([0, 1]);
  for (const name of ['constructor', '__proto__', 'setNumber', 'u_Unheard']) {
    edge.set(name, 1);
    expect(edge.get(name)).toBeUndefined();
  }
  expect([edge.constructor, BPEdgeLightShader._kp(0), BPShader._kp(1)]).toEqual([
    BPEdgeLightShader,
    'u_EdgeColor',
    'u_LightEnable',
  ]);
});

test('a copy has its own vectors, and shares a batch with its original while their values are equal', () => {
  const edge = new BPEdgeLightShader();
  const copy = edge.clone();
  copy.set('u_EdgeColor', [1, 1, 1, 1]);
  expect(edge.values.getVector('u_EdgeColor')?.x).toBe(0);
  expect(copy.drawnAs).toBe(copy);
  const other = edge.clone();
  expect(other.drawnAs).toBe(edge);
  copy._clt(other);
  expect([other.values.getVector('u_EdgeColor')?.x, other.drawnAs]).toEqual([1, other]);
});

test('material files use the short type name; the outline is a separate pass before the lit one', () => {
  const file = { type: 'ShBO', name: 'crate', values: { u_OutlineWidth: 0.2, u_LightEnable: 0 } };
  const ready = vi.fn();
  materialSteps.prepare(file.type, ready);
  expect(ready).toHaveBeenCalledOnce();
  const outlined = createMaterial(file, []) as BPOutLineShader;
  expect(outlined).toBeInstanceOf(BPOutLineShader);
  expect([outlined.get('u_OutlineWidth'), outlined.get('u_LightEnable')]).toEqual([0.2, false]);
  const { passes } = Shader.find('BPOutLineShader')!.subShaders[0];
  expect(passes.map(({ mode, state }) => [mode, state.cull])).toEqual([
    ['Forward', 1],
    ['Forward', undefined],
    ['ShadowCaster', undefined],
  ]);
});

test('smoke drifts unless `u_xp` is 0, and follows a position once it is set', () => {
  const smoke = new TrailSmokeShader();
  const switches = () => ['SMOKE', 'LOCAL'].map((name) => smoke.hasDefine(name));
  expect(switches()).toEqual([true, false]);
  smoke.set('u_xp', 0);
  smoke.set('tag_pos', [1, 2, 3]);
  expect(switches()).toEqual([false, true]);
});
