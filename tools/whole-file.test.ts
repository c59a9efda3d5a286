import { closeSync, mkdirSync, openSync, readFileSync, rmSync } from 'node:fs';
import { expect, test } from 'vitest';
import { writeWhole } from './whole-file';

test('a file that is read while a build replaces it is complete', () => {
  const path = 'build/whole-file';
  mkdirSync('build', { recursive: true });
  writeWhole(path, 'as it was');
  const reader = openSync(path, 'r');
  writeWhole(path, 'anew');
  const read = [readFileSync(reader, 'utf8'), readFileSync(path, 'utf8')];
  closeSync(reader);
  rmSync(path);
  expect(read).toEqual(['as it was', 'anew']);
});
