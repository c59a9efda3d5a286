import { expect, test } from 'vitest';
import { lettersIn } from '.';

test('the game’s font has the letters of other languages; one that no family has is named with its place', () => {
  expect(lettersIn("start: 'L’été – 开始',", 'captions.ts').join('')).toBe('’éé–开始');
  expect(lettersIn('/** far → near */', 'captions.ts')).toEqual([]);
  expect(() => lettersIn("{\n  start: 'жми',", 'captions.ts')).toThrow('captions.ts:2 shows "ж"');
});
