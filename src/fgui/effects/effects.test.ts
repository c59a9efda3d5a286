import { beforeEach, expect, test } from 'vitest';
import { packages, root, UIComponent, type UIObject } from '../../ui';
import { runFrames as play } from '../../ui/testing/test-stage';
import * as Anim from '.';

const SPARK = 'ui://Sparks/Spark';

let parent: UIComponent;
beforeEach(() => {
  packages.add({ name: 'Sparks', items: { Spark: { kind: 'component', width: 20, height: 10 } } });
  parent = root.add(new UIComponent());
});

test('copies scatter, fly to the target, and are reused by the next effect', () => {
  const seen = new Set<UIObject>();
  const target = { x: 300, y: 400 };
  const fly = () =>
    Anim.scatterFly(SPARK, { x: 0, y: 0 }, target, (copy) => seen.add(copy), 10, 80, 800, 800, parent);
  fly();
  expect(parent.children.length).toBe(10);
  // Each copy scatters for 400 to 800 ms before it flies on: after 390 ms, all are still near the start.
  play(390);
  for (const { x, y } of parent.children) expect(Math.hypot(x, y)).toBeLessThanOrEqual(80);
  play(1250);
  expect(parent.children.length).toBe(0);
  fly();
  expect(seen.size).toBe(10);
  parent.dispose();
  play(2000);
  // The copies in flight were disposed together with their parent, so the next effect must create new ones.
  parent = root.add(new UIComponent());
  fly();
  expect([seen.size, parent.children.every(({ disposed }) => !disposed)]).toEqual([20, true]);
  parent.dispose();
});

test.each([
  ['riseFade', () => Anim.riseFade(SPARK, { x: 50, y: 500 }, null, 1000, 200, 0, parent), 1000],
  ['pop', () => Anim.pop(SPARK, { x: 50, y: 50 }, null, 300, 2000, 300, parent), 2600],
  [
    'randomPop',
    () => Anim.randomPop(SPARK, { x: 0, y: 0 }, { x: 9, y: 9 }, null, 200, 200, 200, parent)(),
    600,
  ],
  ['burstSpin', () => Anim.burstSpin(SPARK, { x: 0, y: 0 }, null, 8, 20, 60, 360, 800, 800, parent), 1600],
])('%s ends on time, and its copies are reset for the next effect', (name, start, length) => {
  start();
  expect(parent.children.length).toBe(name === 'burstSpin' ? 8 : 1);
  play(name === 'burstSpin' ? 780 : length - 30);
  expect(parent.children.length).toBeGreaterThan(0);
  play(length);
  expect(parent.children.length).toBe(0);
  Anim.riseFade(SPARK, { x: 50, y: 500 }, null, 1000, 200, 0, parent);
  const [{ x, y, alpha, scaleX, rotation }] = parent.children;
  expect([x, y, alpha, scaleX, rotation]).toEqual([50, 500, 1, 1, 0]);
  parent.dispose();
});
