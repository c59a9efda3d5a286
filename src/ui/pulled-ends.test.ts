import { afterEach, expect, test } from 'vitest';
import type { ScrollFile } from './package-file';
import { openList } from './testing/test-list';
import { finger, runFrames } from './testing/test-stage';
import { root } from './ui-root';

afterEach(() => {
  for (const screen of [...root.children]) screen.dispose();
});

/** Opens a list with a header and a footer, and records its pull events. */
function open(count: number, more: Partial<ScrollFile> = {}) {
  const scroll: ScrollFile = {
    axis: 'y',
    header: { item: 'Gap', most: 80 },
    footer: { item: 'Gap' },
    ...more,
  };
  const { list } = openList({ scroll }, count);
  const pane = list.scroll!;
  const told: string[] = [];
  for (const type of ['pullDownRelease', 'pullUpRelease']) list.on(type, null, () => told.push(type));
  // The nodes of the header and footer come before that of the content.
  const [header, footer] = list.node.children;
  const gaps = () => [header, footer].map(({ visible, y, height }) => (visible ? [y, height] : null));
  return { list, pane, told, gaps, place: () => pane.content.y };
}

test('a pull shows the header, fires one event and returns', () => {
  const { place, told, gaps } = open(5);
  finger.down(50, 20);
  finger.move(50, 80);
  expect([place(), gaps()]).toEqual([30, [[0, 30], null]]);
  finger.move(50, 199);
  expect([place(), gaps()]).toEqual([80, [[0, 80], null]]);
  finger.up(50, 199);
  runFrames(400);
  expect([place(), gaps(), told]).toEqual([0, [null, null], ['pullDownRelease']]);
  finger.drag([50, 50], [50, 70], 3);
  expect(told.length).toBe(1);
});

test('a list without header and footer fires pull events, too, and can keep room open', () => {
  const { told, place, pane } = open(5, { header: undefined, footer: undefined });
  finger.drag([50, 20], [50, 190], 5);
  pane.lockHeader(60);
  runFrames(400);
  expect([place(), told]).toEqual([60, ['pullDownRelease']]);
});

test('a header locked in the pull event stays until it is unlocked; a touch meanwhile is no new pull', () => {
  const { list, pane, place, told, gaps } = open(5);
  list.on('pullDownRelease', null, () => pane.lockHeader(60));
  finger.drag([50, 20], [50, 190], 5);
  // A new entry doesn't make the content jump.
  list.count = 6;
  expect(place()).toBe(80);
  runFrames(400);
  expect([place(), gaps()]).toEqual([60, [[0, 60], null]]);
  finger.drag([50, 100], [50, 115], 3);
  runFrames(400);
  finger.down(50, 100);
  pane.lockHeader(0);
  runFrames(100);
  expect(place()).toBe(60);
  finger.up(50, 100);
  runFrames(400);
  expect([place(), gaps(), told]).toEqual([0, [null, null], ['pullDownRelease']]);
  pane.lockHeader(60);
  runFrames(400);
  pane.lockHeader(0);
  runFrames(400);
  expect(place()).toBe(0);
});

test('a list that gets shorter during a touch moves to its end when the finger lifts', () => {
  const { list, place } = open(5);
  finger.drag([50, 190], [50, 40], 60);
  runFrames(400);
  finger.down(50, 100);
  list.count = 1;
  finger.up(50, 100);
  runFrames(400);
  expect(place()).toBe(0);
});

test('a locked footer has room after the last entry, also below short content', () => {
  const long = open(5);
  finger.drag([50, 190], [50, 10], 40);
  finger.drag([50, 190], [50, 10], 40);
  runFrames(400);
  expect([long.place(), long.told]).toEqual([-300, ['pullUpRelease']]);
  long.pane.lockFooter(60);
  runFrames(400);
  expect([long.place(), long.gaps()]).toEqual([-360, [null, [140, 60]]]);
  const short = open(1);
  short.pane.lockFooter(60);
  expect([short.place(), short.gaps()]).toEqual([0, [null, [100, 60]]]);
  short.pane.lockFooter(150);
  runFrames(400);
  expect([short.place(), short.gaps()]).toEqual([-50, [null, [50, 150]]]);
});

test('content returns to its end when the drag is cancelled', () => {
  const { pane, place, told } = open(5);
  finger.down(50, 20);
  finger.move(50, 100);
  pane.cancelDragging();
  finger.move(50, 190);
  runFrames(400);
  finger.up(50, 190);
  expect([place(), told]).toEqual([0, []]);
});

test('scroll bars show size and position of the visible part, and are hidden if all is visible', () => {
  const { list } = openList({ scroll: { axis: 'y', barY: 'Bar' } }, 8);
  const bar = list.node.children[1];
  const grip = () => [bar.visible, bar.x, bar.children[0].y, bar.children[0].height];
  expect(grip()).toEqual([true, 292, 0, 50]);
  finger.drag([50, 190], [50, 40], 60);
  runFrames(400);
  expect(grip()).toEqual([true, 292, 37.5, 50]);
  list.count = 2;
  expect(bar.visible).toBe(false);
});
