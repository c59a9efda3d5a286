import { afterEach, beforeEach, expect, test } from 'vitest';
import { DisplayNode, ImageNode, pointers, stage } from '../../display';
import { pointerAt } from '../../display/testing/pointer-at';
import { clock } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { RingEventStick } from './ring-event-stick';
import { RingStick } from './ring-stick';

holdClock();

let panel: DisplayNode;
const rounded = (values: number[]) => values.map((value) => Math.round(value * 1e4) / 1e4);

beforeEach(() => {
  panel = stage.addChild(new DisplayNode());
  panel.x = 10;
  panel.setSize(600, 900);
});
afterEach(() => panel.destroy());

test('the dot stays within the ring, and follows one finger until the touch ends or is cancelled', () => {
  const seen: unknown[] = [];
  const note = (...values: number[]) => seen.push(rounded(values));
  const stick = new RingStick(panel, { dcb: () => seen.push('down'), ucb: note, mcb: note });
  expect(stick.bg.visible).toBe(false);
  pointers.down(pointerAt(200, 300));
  pointers.down(pointerAt(400, 300, 2));
  expect([stick.radius, stick.bg.visible, stick.bg.x, stick.bg.y]).toEqual([100, true, 190, 300]);
  const far = 300 * Math.SQRT1_2;
  pointers.move(pointerAt(200 + far, 300 + far));
  const full = rounded([Math.SQRT1_2, Math.SQRT1_2, Math.PI / 4, 1]);
  expect(seen).toEqual(['down', full]);
  expect(rounded([stick.dot.x, stick.dot.y])).toEqual([260.7107, 370.7107]);
  pointers.up(pointerAt(0, 0, 2));
  pointers.up(pointerAt(0, 0), true);
  expect([seen.length, seen[2], stick.bg.visible]).toEqual([3, full, false]);
  stick.destroy();
  expect(panel.children).toHaveLength(0);
});

test('the centre follows a finger that moves too far, and events are sent in every frame', () => {
  const holder = new ImageNode();
  const stick = new RingEventStick(panel, { bgf: 50, auto: true, bg_skin: holder });
  expect([holder.destroyed, stick.radius]).toEqual([true, 150]);
  const moves: number[][] = [];
  let calls = 0;
  stick.Move.add(null, (...values) => moves.push(rounded(values)));
  stick.EXE.add(null, () => calls++);
  pointers.down(pointerAt(100, 100));
  pointers.move(pointerAt(180, 100));
  expect([stick.bgX, stick.bgY, moves]).toEqual([130, 100, [[0.3333, 0, 0, 0.3333]]]);
  passTime(16);
  expect(calls).toBe(2);
  stick.destroy();
  pointers.up(pointerAt(0, 0));
  expect(clock.pending).toBe(0);
});

test('pressing the mouse sends two events: a press and a move', () => {
  const stick = new RingEventStick(panel);
  const told: string[] = [];
  stick.Down.add(null, () => told.push('down'));
  stick.Move.add(null, () => told.push('move'));
  pointers.down(pointerAt(100, 100, 1, 'mouse'));
  pointers.up(pointerAt(100, 100, 1, 'mouse'));
  pointers.down(pointerAt(100, 100));
  expect(told).toEqual(['down', 'move', 'down']);
  stick.destroy();
});
