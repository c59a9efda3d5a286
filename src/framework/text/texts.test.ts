import { expect, it } from 'vitest';
import { Texts } from './texts';
import { Times } from './times';

it('shortens amounts of money', () => {
  const cases: [number | null, string][] = [
    [null, '0'],
    [Number.NaN, '0'],
    [9999, '9999'],
    [9999.4, '9999'],
    [9999.6, '10000'],
    [-50000, '-50000'],
    [10000, '10K'],
    [12250, '12.3K'],
    [12345, '12.3K'],
    [12350, '12.4K'],
    [99999, '100K'],
    [123456, '123.5K'],
    [999999, '1000K'],
    [1234567, '1234K'],
    [9999999, '10000K'],
    [10000000, '10M'],
    [123456789, '123.5M'],
    [1e10, '10B'],
    [1.5e12, '1500B'],
    [1e13, '10T'],
    [1e16, '10aa'],
    [1e19, '10ab'],
  ];
  for (const [amount, text] of cases) expect(Texts.toGold(amount), String(amount)).toBe(text);
  expect([Texts.toGold(12345, 2), Texts.toGold(1234567, 2)]).toEqual(['12.35K', '1234.5K']);
  expect([Texts.toGold(12345, 0), Texts.toGold(9999999, 0)]).toEqual(['12K', '10000K']);
});

it('inserts, shortens and pads texts', () => {
  expect(Texts.insAt('a-b-c', '-', 'X')).toBe('a-Xb-c');
  expect(Texts.insAt('a-b-c', '-', 'X', false, false)).toBe('a-bX-c');
  expect(Texts.insAt('a', '-', 'X')).toBe('a');
  const texts = ['abcd', 'abcde', '军军军', 'ab😀'];
  expect(texts.map((text) => Texts.cut(text, 4))).toEqual(['abcd', 'abcd…', '军军…', 'ab…']);
  expect([Texts.pad0(5, 3), Texts.pad0(42, 2)]).toEqual(['005', '42']);
  expect([61234, 5, 6000000].map(Times.toClock)).toEqual(['01:01:234', '00:00:005', '100:00:000']);
});
