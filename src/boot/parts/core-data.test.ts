import { expect, test } from 'vitest';
import { readCoreData } from './core-data';

test('only valid JSON gets into the store', () => {
  expect(readCoreData('{"a":1}')).toEqual({ ani9: { a: 1 } });
  expect(readCoreData('<html>not found</html>')).toEqual({});
});
