import { beforeEach, expect, it } from 'vitest';
import { DisplayNode, pointers, stage } from '../../display';
import { pointerAt } from '../../display/testing/pointer-at';
import { TouchStick } from './touch-stick';

let seen: string[];
let stick: TouchStick;
let panel: DisplayNode;

beforeEach(() => {
  seen = [];
  panel = stage.addChild(new DisplayNode());
  panel.setSize(200, 200);
  stick = new TouchStick(
    panel,
    seen,
    () => seen.push('down'),
    (cancelled) => seen.push(cancelled ? 'taken away' : 'up'),
    (x, y) => seen.push(`${Math.round(x)} ${Math.round(y)}`),
  );
  return () => {
    stick.destroy();
    panel.destroy();
  };
});

it('follows one finger, even outside the panel, until this finger is lifted', () => {
  pointers.down(pointerAt(400, 400, 7));
  pointers.down(pointerAt(100, 100));
  pointers.down(pointerAt(50, 50, 2));
  pointers.move(pointerAt(60, 60, 2));
  pointers.move(pointerAt(110, 100));
  pointers.up(pointerAt(60, 60, 2));
  pointers.move(pointerAt(300, 90));
  pointers.up(pointerAt(300, 90));
  pointers.move(pointerAt(120, 120, 7));
  pointers.up(pointerAt(120, 120, 7));
  expect(seen).toEqual(['down', '10 0', '200 -10', 'up']);
});

it('is ready again after a cancelled touch, and follows the mouse while its button is pressed', () => {
  pointers.down(pointerAt(100, 100));
  pointers.up(pointerAt(100, 100), true);
  pointers.move(pointerAt(90, 90, 3, 'mouse'));
  pointers.down(pointerAt(90, 90, 3, 'mouse'));
  pointers.move(pointerAt(90, 70, 3, 'mouse'));
  pointers.up(pointerAt(90, 70, 3, 'mouse'));
  pointers.move(pointerAt(90, 90, 3, 'mouse'));
  expect(seen).toEqual(['down', 'taken away', 'down', '0 -20', 'up']);
});

it('reports nothing after it was destroyed, even with the finger down', () => {
  pointers.down(pointerAt(100, 100));
  stick.destroy();
  pointers.move(pointerAt(300, 300));
  pointers.up(pointerAt(300, 300));
  expect(seen).toEqual(['down']);
});

it('converts offsets on the stage to headings in the 3D scene', () => {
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
