import { expect, test } from 'vitest';
import { RESOURCE_FILES, resourcePath } from '.';

test('the registry holds every resource id once, in its group', () => {
  const ids = RESOURCE_FILES.map(([id]) => id);
  expect(new Set(ids).size).toBe(286);
  expect(ids.length).toBe(286);

  const sizes = new Map<number, number>();
  for (const [, group] of RESOURCE_FILES) sizes.set(group, (sizes.get(group) ?? 0) + 1);
  expect([...sizes].sort(([a], [b]) => a - b)).toEqual([
    [0, 1],
    [3, 26],
    [4, 11],
    [6, 54],
    [7, 10],
    [8, 22],
    [9, 46],
    [10, 33],
    [11, 22],
    [12, 31],
    [13, 30],
  ]);
});

test('only the two levels that share a model share a file', () => {
  const shared = new Map<string, number[]>();
  for (const [id] of RESOURCE_FILES.slice(1)) {
    const path = resourcePath(id);
    shared.set(path, [...(shared.get(path) ?? []), id]);
  }
  expect([...shared.values()].filter((ids) => ids.length > 1)).toEqual([[2012, 2013]]);
});
