/*
 * Pins down the compact text format from both sides. Fixed examples show the exact text of a
 * value, broken texts show the message and position of the error, and random values together with
 * the game's own tables must survive writing and reading. The last tests cover long lists and
 * values that JSON doesn't know.
 */
import { expect, it, test } from 'vitest';
import { metaTables } from '../../content/tables';
import { ParseError } from './compact-reader';
import { CompactText as J } from './compact-text';

// In the first row 11 becomes "ib" and 62 "i10" in base 62, while 10 stays decimal; "abc" occurs
// twice, so it moves into the table and is referred to as s0.
test.each([
  [[11, 62, -1, 0, 10, 0.5, 'abc', 'abc'], 'abc;;[ib,i10,I1,0,10,0.5,s0,s0]'],
  [
    [
      { index: 14, rid: 2001 },
      { index: 3, rid: 1001 },
    ],
    ';"index""rid";[(0,ie,iwh)(0,3,ig9)]',
  ],
  [11, ';;ib'],
  [{ a: {}, b: [] }, ';;{"a"{}"b"[]}'],
  [['x', 'x', true, false, null], ';;["x""x"b,B,n]'],
  // The table before the first ";" has one-character strings only if they are keys, and an empty string in quotes.
  [[{ '': 1 }, { '': 2 }, { k: 'k' }, { k: 1 }], '""k;;[{0:1}{0:2}{1:s1}{1:1}]'],
  [2 ** 60, ';;1152921504606847000'],
])('%j is written as %s and read back', (value, text) => {
  expect(J.s(value)).toBe(text);
  expect(J.p(text)).toEqual(value);
});

// The last column is the reader's position when it throws. For `;;s5` that is 4, behind the
// number, since the number is read before it is looked up.
test.each([
  ['', 'Expected plain string or JSON string', 0],
  [';;', "Expected value, got 'null'", 2],
  [';;s5', 'String ID 5 out of range', 4],
  [';;(0)', 'Shape ID 0 out of range', 4],
  [';;i', 'Expected base62 value', 3],
  [';;-', 'Zero-length number in float literal', 3],
  [';;1.', 'Zero-length fractional part in float literal', 4],
  [';;1e+', 'Zero-length exponential part in float literal', 5],
  [';;"ab', 'Unexpected EOF', 5],
  ['a,b', 'Expected plain string or JSON string', 3],
  [';"a""b";(0[]B]', "Unexpected char: Expected ')', got ']'", 13],
  [';;[1', "Expected value, got 'null'", 4],
])('%s throws: %s', (text, message, index) => {
  expect(() => J.p(text)).toThrow(ParseError);
  expect(() => J.p(text)).toThrow(expect.objectContaining({ message, index }));
});

it('reads back whatever it has written', () => {
  let seed = 7;
  const draw = (count: number) => {
    // A fixed seed makes each run draw the same values, so a failure can be repeated. The product
    // stays below 2 ** 53 and is therefore exact.
    seed = (seed * 48271) % 2147483647;
    return seed % count;
  };
  // Includes strings that need quotes or escapes, one that looks like a number, and keys that
  // plain objects inherit.
  const WORDS = ['', 'a', 'b', 'key', 'two words', '"\\', '金', '10', '__proto__', 'constructor'];
  const word = () => WORDS[draw(WORDS.length)];
  const make = (depth: number): unknown => {
    // At depth 0 only the cases 0 to 5 can come up, which have no children, so the recursion ends.
    switch (draw(depth > 0 ? 9 : 6)) {
      case 0:
        return draw(5000) - 2500;
      case 1:
        return (draw(2_000_000) - 1_000_000) * 10 ** (draw(40) - 20);
      case 2:
        return 2 ** 53 * draw(1000);
      case 3:
        return draw(2) === 0;
      case 4:
        return null;
      case 5:
        return word();
      case 6:
        return Array.from({ length: draw(5) }, () => make(depth - 1));
      default:
        return Object.fromEntries(Array.from({ length: draw(5) }, () => [word(), make(depth - 1)]));
    }
  };
  for (let i = 0; i < 500; i++) {
    const value = make(4);
    expect(J.p(J.s(value))).toEqual(value);
  }
  const record = metaTables();
  expect(J.p(J.s(record))).toEqual(record);
  expect(J.s(record).length).toBeLessThan(JSON.stringify(record).length / 2);
});

it('reads and writes long lists in linear time', () => {
  const long = Array.from({ length: 200_000 }, (_, i) => i);
  expect(J.p(J.s(long))).toEqual(long);
});

it('writes values unknown to JSON as null, and throws for functions', () => {
  // `toEqual` tells 0 from -0, so this also shows that the sign of -0 is lost.
  expect(J.p(J.s([Number.NaN, Number.POSITIVE_INFINITY, undefined, -0]))).toEqual([null, null, null, 0]);
  expect(() => J.s([() => 1])).toThrow("Can't serialize value: () => 1");
});
