import { expect, test } from 'vitest';
import { readCoreData } from './core-data';

test('only valid JSON is stored', () => {
  expect(readCoreData('{"a":1}')).toEqual({ ani9: { a: 1 } });
  expect(readCoreData('<html>not found</html>')).toEqual({});
});
