import { expect, it } from 'vitest';
import { Delegate1, Delegate2 } from './receiver-delegate';
import { Event1 } from './typed-event';

it('calls receiver by receiver with its number of values', () => {
  const event = new Event1<number>();
  const seen: string[] = [];
  const hear = (name: string) =>
    function (this: unknown, ...args: unknown[]) {
      seen.push(`${name} ${this === a ? 'a' : 'b'} ${args}`);
    };
  const a = {};
  const b = {};
  const twice = hear('twice');
  event.add(a, twice);
  event.add(a, twice);
  event.add(b, hear('other'));
  event.add(a, hear('late'), ['extra']);
  (event.Invoke as (...args: number[]) => void)(1, 2, 3);
  expect(seen).toEqual(['twice a 1', 'twice a 1', 'late a 1', 'other b 1']);
  seen.length = 0;
  event.del(a, twice);
  event.Invoke(4);
  expect(seen).toEqual(['late a 4', 'other b 4']);
  event.del(null);
  expect(event._d.exe(1)).toBeUndefined();
});

it('lets a listener add and remove others', () => {
  const d = new Delegate2<number, number>();
  const [a, b, c] = [{}, {}, {}];
  const seen: string[] = [];
  const gone = () => seen.push('gone');
  const stay = () => seen.push('stay');
  d.add(a, () => {
    seen.push('first');
    d.del(a, gone);
    d.del(b);
    d.add(a, stay);
    d.add(c, stay);
  });
  d.add(a, gone);
  d.add(b, gone);
  d.exe(1, 2);
  expect(seen).toEqual(['first', 'stay']);
  Delegate1.delFrom(a, d);
  seen.length = 0;
  expect(d.exe(1, 2)).toBe(1);
});
