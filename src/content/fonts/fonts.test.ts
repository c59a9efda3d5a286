import { expect, test } from 'vitest';
import { lettersIn } from '.';

test('non-ASCII characters of a source file are found; one that no font has is reported with file and line', () => {
  expect(lettersIn("start: 'L’été – 开始',", 'captions.ts').join('')).toBe('’éé–开始');
  expect(lettersIn('/** far → near */', 'captions.ts')).toEqual([]);
  expect(() => lettersIn("{\n  start: 'жми',", 'captions.ts')).toThrow('captions.ts:2 shows "ж"');
});
