import { afterEach, expect, test, vi } from 'vitest';
import { spaceRenderer } from '../scenes/space-picture';
import { ShaderPrewarm } from './shader-prewarm';

afterEach(() => {
  ShaderPrewarm._PSHM.clear();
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
