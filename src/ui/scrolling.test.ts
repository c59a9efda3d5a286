import { afterEach, expect, test } from 'vitest';
import { ScrollAxis } from './scroll-axis';
import { restingEdge } from './scroll-stops';
import { openList } from './testing/test-list';
import { finger, runFrames } from './testing/test-stage';
import { root } from './ui-root';

afterEach(() => {
  for (const screen of [...root.children]) screen.dispose();
});

test('a list renders all entries each time its count is set', () => {
  const { list } = openList({ layout: 'grid', columns: 3, gapY: 10 });
  const rendered: number[] = [];
  list.renderer = (index) => rendered.push(index);
  list.count = 5;
  list.count = 5;
  list.count = 2;
  expect(rendered).toEqual([0, 1, 2, 3, 4, 0, 1, 2, 3, 4, 0, 1]);
  list.count = 4;
  expect([list.children[3].x, list.children[3].y]).toEqual([0, 110]);
});

test('a drag scrolls without a click and returns from past the end; taps still click', () => {
  const { list } = openList({ scroll: { axis: 'y' } });
  list.count = 10;
  const clicks: number[] = [];
  const ends: number[] = [];
  list.children.forEach((entry, index) => {
    entry.on('click', entry, () => clicks.push(index));
  });
  const { content } = list.scroll!;
  list.on('scrollEnd', null, () => ends.push(content.y));
  finger.drag([50, 150], [50, 140], 2);
  expect([content.y, clicks]).toEqual([0, [1]]);
  finger.drag([50, 50], [50, 130], 5);
  expect(content.y).toBe(40);
  runFrames(600);
  expect([content.y, clicks, ends]).toEqual([0, [1], [0]]);
  finger.drag([50, 150], [50, 30], 30);
  runFrames(600);
  expect(content.y).toBe(-120);
  finger.tap(50, 50);
  expect(clicks).toEqual([1, 1]);
});

test('the last entry can be scrolled out from under what covers the end of a list', () => {
  const { list } = openList({ foot: 20, scroll: { axis: 'y' } }, 3);
  finger.drag([50, 190], [50, 10], 30);
  runFrames(600);
  expect(list.scroll!.content.y).toBe(-120);
});

test('a paged list and its controller stay on the same page; a flick turns one page', () => {
  const { list, screen } = openList({
    layout: 'pages',
    columns: 3,
    rows: 2,
    scroll: { axis: 'x', paged: true, pageBy: 'page' },
  });
  list.count = 14;
  const [page] = screen.controllers;
  const seen: number[] = [];
  list.on('scrollEnd', null, () => seen.push(page.index));
  finger.drag([280, 50], [20, 50], 3);
  runFrames(3000);
  expect([list.scroll!.content.x, seen]).toEqual([-300, [1]]);
  page.index = 2;
  runFrames(600);
  expect([list.scroll!.content.x, seen]).toEqual([-600, [1, 2]]);
  finger.drag([100, 50], [160, 50], 20);
  runFrames(1000);
  expect(page.index).toBe(2);
  list.toFirst();
  expect(list.scroll!.content.x).toBe(0);
});

test('fast content coasts after a drag, the further the faster it was', () => {
  const fling = (speed: number) => {
    const axis = new ScrollAxis();
    Object.assign(axis, { view: 200, content: 5000, position: -1000, velocity: -speed });
    axis.release(500, 1, (target) => target);
    while (axis.moving) axis.step(1 / 60, true);
    return -1000 - axis.position;
  };
  expect(fling(400)).toBe(0);
  expect(fling(900)).toBeGreaterThan(50);
  expect(fling(1500)).toBeGreaterThan(2 * fling(900));
});

test('content that stops at edges reaches the next one more easily in the direction of the drag', () => {
  const edges = [0, 100, 200];
  const cases: [target: number, direction: number, edge: number][] = [
    [35, 1, 100],
    [35, -1, 0],
    [65, -1, 0],
    [75, -1, 100],
    [-20, -1, 0],
    [900, 1, 200],
  ];
  for (const [target, direction, edge] of cases) expect(restingEdge(edges, target, direction)).toBe(edge);
});

test('a resting list stays aligned to its page or entry when its size changes', () => {
  const pages = openList({ layout: 'pages', columns: 3, rows: 2, scroll: { axis: 'x', paged: true } }, 30);
  finger.drag([280, 50], [20, 50], 3);
  runFrames(1000);
  finger.drag([280, 50], [20, 50], 3);
  runFrames(1000);
  pages.list.width = 500;
  expect(pages.list.scroll!.content.x).toBe(-1000);
  const { list } = openList({ gapY: 20, scroll: { axis: 'y', snapped: true } }, 3);
  finger.drag([50, 190], [50, 10], 30);
  runFrames(1000);
  expect(list.scroll!.content.y).toBe(-140);
  list.height = 150;
  expect(list.scroll!.content.y).toBe(-120);
});

test('the layout sets whether content can be dragged, whether it coasts, and how far', () => {
  const way = (more: object) => {
    const { list } = openList({ scroll: { axis: 'y', ...more } }, 40);
    let moves = 0;
    list.on('scroll', null, () => moves++);
    finger.drag([50, 195], [50, 5], 3);
    runFrames(3000);
    const passed = Math.abs(list.scroll!.content.y);
    expect(moves > 0).toBe(passed > 0);
    list.parent!.dispose();
    return passed;
  };
  expect([way({ touch: false }), way({ inertia: false })]).toEqual([0, 190]);
  expect(way({ deceleration: 0.9 })).toBeGreaterThan(190);
  expect(way({})).toBeGreaterThan(way({ deceleration: 0.9 }));
});
