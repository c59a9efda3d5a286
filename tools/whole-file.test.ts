import { closeSync, mkdirSync, openSync, readFileSync, rmSync } from 'node:fs';
import { expect, test } from 'vitest';
import { writeWhole } from './whole-file';

test('who reads a file while a build writes it anew gets it whole', () => {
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
