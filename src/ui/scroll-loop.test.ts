import { afterEach, expect, test } from 'vitest';
import { openList } from './testing/test-list';
import { finger, runFrames } from './testing/test-stage';
import type { UIList } from './ui-list';
import { root } from './ui-root';

afterEach(() => {
  for (const screen of [...root.children]) screen.dispose();
});

/** Indexes of the visible entries, from left to right. */
const seen = (list: UIList) =>
  list.children
    .map(({ x }, at) => ({ at, x: x + list.scroll!.content.x }))
    .filter(({ x }) => x > -100 && x < 300)
    .sort((a, b) => a.x - b.x)
    .map(({ at }) => at);

test.each([
  ['left', 250, 50],
  ['right', 50, 250],
])('an endless list can be scrolled further and further to the %s', (_, from, to) => {
  const { list } = openList({ layout: 'row', gapX: 20, scroll: { axis: 'x', loop: true, snapped: true } }, 5);
  const { content } = list.scroll!;
  for (let flick = 0; flick < 6; flick++) {
    finger.drag([from, 50], [to, 50], 4);
    runFrames(2000);
    const first = (((-content.x / 120) % 5) + 5) % 5;
    expect(seen(list)).toEqual([0, 1, 2].map((next) => (first + next) % 5));
  }
  expect(Math.abs(content.x)).toBeGreaterThan(600);
});

test('an endless list has no room for a header, and shows no gap when entries are added during a touch', () => {
  const { list } = openList({ layout: 'row', scroll: { axis: 'x', loop: true } }, 5);
  list.scroll!.lockHeader(60);
  runFrames(400);
  finger.drag([50, 50], [190, 50], 60);
  runFrames(2000);
  finger.down(50, 50);
  list.count = 6;
  expect([list.scroll!.content.x, seen(list)]).toEqual([140, [4, 5, 0, 1]]);
  finger.up(50, 50);
});

test('endless pages turn their controller from the last page back to the first', () => {
  const { list, screen } = openList(
    { layout: 'pages', columns: 3, rows: 2, scroll: { axis: 'x', paged: true, pageBy: 'page', loop: true } },
    18,
  );
  const [page] = screen.controllers;
  const turned = [page.index];
  for (let flick = 0; flick < 3; flick++) {
    finger.drag([280, 50], [20, 50], 3);
    runFrames(1000);
    turned.push(page.index);
  }
  expect(turned).toEqual([0, 1, 2, 0]);
  // The list scrolls back by one page, not forward by two.
  page.index = 2;
  runFrames(1000);
  expect(list.scroll!.content.x).toBe(-600);
});

test('a list that is not longer than its view by an entry is not endless', () => {
  const { list } = openList({ layout: 'row', scroll: { axis: 'x', loop: true } }, 3);
  finger.drag([250, 50], [50, 50], 4);
  runFrames(1000);
  expect([list.scroll!.content.x, seen(list)]).toEqual([0, [0, 1, 2]]);
});
