import { afterEach, expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import { StepRunner } from '../frame/step-runner';
import { ResourceRegistry } from '../resources/resource-registry';
import { spaceRenderer } from '../scenes/space-picture';
import { ShaderPrewarm } from './shader-prewarm';

afterEach(() => {
  ShaderPrewarm._PSHM.clear();
  ShaderPrewarm._compiled.clear();
  vi.restoreAllMocks();
});

test('recorded variants are compiled in order; one that fails does not stop the others', () => {
  const compiled: unknown[] = [];
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(spaceRenderer, 'compile').mockImplementation((...variant) => {
    if (variant[0] === 'Lost') throw new Error('unknown');
    compiled.push(variant);
  });
  ShaderPrewarm.parsePSh({ s: ['Unlit'], d: ['A'] });
  expect(ShaderPrewarm._PSHM.size).toBe(0);
  ShaderPrewarm.parsePSh({
    s: ['Unlit', 'Lost'],
    d: ['A', 'B'],
    l: [
      [1000, 0, 0, 0, 1],
      [1001, 1, 0, 0, 0],
      [1000, 0, 0, 0, 0, 37, 1],
    ],
  });
  const done = vi.fn();
  ShaderPrewarm.cpuPShAll(done);
  expect(compiled).toEqual([
    ['Unlit', 0, 0, ['B']],
    ['Unlit', 0, 0, ['A', 'B']],
  ]);
  expect(done).toHaveBeenCalledOnce();
  ShaderPrewarm.pShForRes(done, 'no such group');
  expect(done).toHaveBeenCalledTimes(2);
});

test('loading a content group can start compiling without waiting for it; nothing is compiled twice', () => {
  const compile = vi.spyOn(spaceRenderer, 'compile').mockImplementation(() => {});
  const rows = [1000, 1001].map((id) => [id, 0, 0, 0]);
  ShaderPrewarm.parsePSh({ s: ['Unlit'], d: [], l: rows });
  ResourceRegistry.init({
    m2: {},
    sub: { spc: [4, 'near', 'near/'] },
    rl: rows.map(([id]) => [id, 4, `${id}.lh`, 0, 0, 0]),
  });
  const news: string[] = [];
  ResourceRegistry.ls('near', { h: 1, hcb: (group) => news.push(`${group}`), fcb: () => news.push('done') });
  expect(news).toEqual(['done']);
  // A second request for variants that are still in the queue waits for them, too.
  ShaderPrewarm.pShForRes(() => news.push('again'), 'near');
  clock.runLater();
  expect(news).toEqual(['done']);
  StepRunner._loop();
  clock.runLater();
  expect([news, compile.mock.calls.length]).toEqual([['done', '4', 'again'], 1]);
});

test('in the second mode, a group compiles only the variants for the first resource of each pool row', () => {
  const compile = vi.spyOn(spaceRenderer, 'compile').mockImplementation(() => {});
  ShaderPrewarm.parsePSh({
    s: ['Unlit'],
    d: ['A', 'B', 'C'],
    l: [1000, 1001, 1002].map((id, define) => [id, 0, 0, 0, define]),
  });
  ResourceRegistry.init({
    m2: {},
    sub: { spc: [4, 'near', 'near/'] },
    rl: [1000, 1001, 1002].map((id) => [id, 4, `${id}.lh`, 0, 0, 0]),
    rp: {
      near: [
        [[1002, 1000], [1, 1], [5]],
        [[1001], [1], [5]],
      ],
    },
  });
  const done = vi.fn();
  ShaderPrewarm.pShForRes(done, 'near', 2);
  StepRunner._loop();
  clock.runLater();
  expect(compile.mock.calls.map(([, , , defines]) => defines)).toEqual([['C'], ['B']]);
  expect(done).toHaveBeenCalledOnce();
});
