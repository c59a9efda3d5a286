import { beforeEach, expect, it } from 'vitest';
import { DisplayNode, pointers, stage } from '../../display';
import { TouchStick } from './touch-stick';

let seen: string[];
let stick: TouchStick;
let panel: DisplayNode;

const raw = (pointerId: number, x: number, y: number, pointerType = 'touch') => {
  const { left, clientScale } = stage.fit;
  const at = { clientX: left + x * clientScale, clientY: y * clientScale };
  return { pointerId, pointerType, ...at, pageX: at.clientX, pageY: at.clientY };
};

beforeEach(() => {
  seen = [];
  panel = stage.addChild(new DisplayNode());
  panel.setSize(200, 200);
  stick = new TouchStick(
    panel,
    seen,
    () => seen.push('down'),
    () => seen.push('up'),
    (x, y) => seen.push(`${Math.round(x)} ${Math.round(y)}`),
  );
  return () => {
    stick.destroy();
    panel.destroy();
  };
});

it('follows one finger, also beyond the panel, until that one is lifted', () => {
  pointers.down(raw(7, 400, 400));
  pointers.down(raw(1, 100, 100));
  pointers.down(raw(2, 50, 50));
  pointers.move(raw(2, 60, 60));
  pointers.move(raw(1, 110, 100));
  pointers.up(raw(2, 60, 60));
  pointers.move(raw(1, 300, 90));
  pointers.up(raw(1, 300, 90));
  pointers.move(raw(7, 120, 120));
  pointers.up(raw(7, 120, 120));
  expect(seen).toEqual(['down', '10 0', '200 -10', 'up']);
});

it('is ready again after the system has taken a touch away, and follows the mouse while it is pressed', () => {
  pointers.down(raw(1, 100, 100));
  pointers.up(raw(1, 100, 100), true);
  pointers.move(raw(3, 90, 90, 'mouse'));
  pointers.down(raw(3, 90, 90, 'mouse'));
  pointers.move(raw(3, 90, 70, 'mouse'));
  pointers.up(raw(3, 90, 70, 'mouse'));
  pointers.move(raw(3, 90, 90, 'mouse'));
  expect(seen).toEqual(['down', 'up', 'down', '0 -20', 'up']);
});

it('reports nothing after its end, even with the finger down', () => {
  pointers.down(raw(1, 100, 100));
  stick.destroy();
  pointers.move(raw(1, 300, 300));
  pointers.up(raw(1, 300, 300));
  expect(seen).toEqual(['down']);
});

it('turns offsets on the stage into headings', () => {
  const offsets = [
    [0, 0],
    [0, 100],
    [100, 0],
    [0, -100],
    [-100, 0],
  ];
  const turns = offsets.map(([x, y]) => TouchStick.Joystick2DTo3DForward(x, y) / Math.PI);
  expect(turns).toEqual([1, 1, 1.5, 2, 0.5]);
});
