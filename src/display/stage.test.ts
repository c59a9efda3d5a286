import { expect, test } from 'vitest';
import { DisplayNode } from './display-node';
import { fillShape } from './fill-shape';
import { PixelRatio } from './pixel-ratio';
import { fitStage } from './stage-fit';

test('the stage is 640 wide on every window; a wide one shows a centred column', () => {
  expect(fitStage(1080, 2340).height).toBeCloseTo(1386.667, 2);
  expect(fitStage(1200, 900)).toEqual({
    left: 300,
    clientWidth: 600,
    clientHeight: 900,
    height: 960,
    clientScale: 0.9375,
  });
});

test('the resolution is lowered after two seconds of slow frames, but not by loading or a single slow frame', () => {
  const ratio = new PixelRatio(3);
  const run = (length: number, count: number) => {
    for (let i = 0; i < count; i++) ratio.frame(length);
    return ratio.value;
  };
  expect(run(500, 10)).toBe(2);
  expect(run(25, 79)).toBe(2);
  expect(run(16, 1)).toBe(2);
  expect(run(25, 80)).toBe(1.5);
  expect(run(25, 800)).toBe(1);
  const plain = new PixelRatio(1.2);
  for (let i = 0; i < 80; i++) plain.frame(25);
  expect(plain.value).toBe(1);
});

test('points are converted to the stage and back through rotated and scaled parents', () => {
  const parent = new DisplayNode();
  Object.assign(parent, { x: 100, y: 50, scaleX: 2, scaleY: 2, rotation: 450 });
  const child = parent.addChild(new DisplayNode());
  Object.assign(child, { x: 10, width: 20, height: 20, anchorX: 0.5, anchorY: 0.5 });
  const point = child.toStage(10, 10, { x: 0, y: 0 });
  expect([point.x, point.y].map(Math.round)).toEqual([100, 70]);
  child.fromStage(point.x, point.y, point);
  expect([point.x, point.y].map(Math.round)).toEqual([10, 10]);
  expect(parent.rotation).toBe(450);
});

test('a picture fills clockwise from the top', () => {
  const rounded = (amount: number) => fillShape('clockwise', amount, 100, 100).map(Math.round);
  expect(rounded(0.25)).toEqual([50, 50, 50, 0, 100, 0, 100, 50]);
  expect(rounded(0.5)).toEqual([50, 50, 50, 0, 100, 0, 100, 100, 50, 100]);
});
