import { beforeEach, expect, test } from 'vitest';
import { DisplayNode } from './display-node';
import type { StagePointerEvent } from './pointer-event';
import { Pointers, type RawPointer } from './pointers';
import { Stage } from './stage';

let stage: Stage;
let pointers: Pointers;
let log: string[];

beforeEach(() => {
  stage = new Stage();
  stage.resize(320, 640);
  pointers = new Pointers(stage);
  log = [];
});

/** Pointer at page coordinates. Stage coordinates are twice as large. */
const at = (clientX: number, clientY: number, pointerId = 1, pointerType = 'touch'): RawPointer => ({
  pointerId,
  pointerType,
  clientX,
  clientY,
  pageX: clientX,
  pageY: clientY,
});

function box(name: string, x: number, y: number, size: number, parent: DisplayNode = stage): DisplayNode {
  const node = parent.addChild(new DisplayNode());
  node.name = name;
  node.x = x;
  node.y = y;
  node.setSize(size, size);
  for (const type of ['down', 'up', 'click', 'out']) node.on(type, node, () => log.push(`${name} ${type}`));
  return node;
}

test('pointer events reach the topmost node and then its parents, with any scale and anchor', () => {
  const panel = box('panel', 100, 100, 200);
  panel.scaleX = panel.scaleY = 2;
  const button = box('button', 50, 50, 20, panel);
  button.anchorX = button.anchorY = 0.5;
  pointers.down(at(100, 100));
  pointers.up(at(100, 100));
  expect(log).toEqual([
    'button down',
    'panel down',
    'button up',
    'panel up',
    'button click',
    'panel click',
    'button out',
    'panel out',
  ]);
  log.length = 0;
  button.touchable = false;
  pointers.down(at(100, 100));
  expect(log).toEqual(['panel down']);
});

test('the topmost node has the highest order, or was added last among equal ones; nodes behind the 3D scene come last', () => {
  box('behind', 0, 0, 100, stage.behind);
  stage.on('move', null, () => {});
  pointers.down(at(10, 10));
  const first = box('first', 0, 0, 100);
  box('second', 0, 0, 100);
  pointers.down(at(10, 10, 2));
  first.order = 1;
  pointers.down(at(10, 10, 3));
  expect(log.filter((entry) => entry.endsWith('down'))).toEqual(['behind down', 'second down', 'first down']);
});

test('a listener for a single press is called only once', () => {
  const node = stage.addChild(new DisplayNode());
  node.setSize(100, 100);
  let presses = 0;
  node.once('down', null, () => presses++);
  for (let press = 0; press < 2; press++) pointers.down(at(10, 10));
  expect(presses).toBe(1);
});

test('a press that leaves the node, becomes a drag or is cancelled causes no click', () => {
  box('left', 0, 0, 100);
  box('right', 100, 0, 100);
  pointers.down(at(10, 10));
  pointers.up(at(60, 10));
  pointers.down(at(10, 10));
  pointers.cancelClick();
  pointers.up(at(10, 10));
  pointers.down(at(10, 10));
  let changed: number[] = [];
  stage.on('up', null, (event?: StagePointerEvent) => {
    changed = event!.changedTouches.map((touch) => touch.identifier);
  });
  pointers.up(at(10, 10), true);
  expect(changed).toEqual([1]);
  expect(log.filter((entry) => entry.endsWith('click'))).toEqual([]);
});

test('a screen may be destroyed by a click listener inside it', () => {
  const screen = box('screen', 0, 0, 400);
  const button = box('button', 0, 0, 100, screen);
  button.on('click', null, () => screen.destroy());
  let heard = 0;
  stage.on('click', null, () => heard++);
  pointers.down(at(10, 10));
  pointers.up(at(10, 10));
  expect(log).toContain('button click');
  expect(log).not.toContain('screen click');
  expect([heard, stage.children.length]).toEqual([1, 0]);
});

test('with two fingers, each event tells which finger changed and which are still down', () => {
  const seen: [number, number[]][] = [];
  stage.on('up', null, (event?: StagePointerEvent) => {
    seen.push([event!.changedTouches[0].identifier, event!.touches.map((touch) => touch.identifier)]);
  });
  pointers.down(at(10, 10, 7));
  pointers.down(at(20, 10, 8));
  pointers.up(at(20, 10, 8));
  pointers.up(at(10, 10, 7));
  expect(seen).toEqual([
    [8, [7]],
    [7, []],
  ]);
});
