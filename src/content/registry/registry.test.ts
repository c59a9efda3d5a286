import { expect, test } from 'vitest';
import { RESOURCE_FILES, resourcePath } from '.';

test('every resource id occurs once and belongs to an existing group', () => {
  const ids = RESOURCE_FILES.map(([id]) => id);
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([]);
  for (const id of ids.slice(1)) expect(resourcePath(id)).toBeTruthy();
});

test('no two resources have the same file, except merge levels 12 and 13', () => {
  const shared = new Map<string, number[]>();
  for (const [id] of RESOURCE_FILES.slice(1)) {
    const path = resourcePath(id);
    shared.set(path, [...(shared.get(path) ?? []), id]);
  }
  expect([...shared.values()].filter((ids) => ids.length > 1)).toEqual([[2012, 2013]]);
});
