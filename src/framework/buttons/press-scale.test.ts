/*
 * Drives the press animation with a held clock, so `passTime` alone decides how far it has come:
 * 30 of 60 ms give scale 0.96.
 */
import { expect, test } from 'vitest';
import { DisplayNode } from '../../display';
import { clock } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { BtnPressScale } from './press-scale';

holdClock();

test('a button shrinks when pressed, springs back, and then needs no timer', () => {
  const button = new DisplayNode();
  button.addScript(BtnPressScale);
  expect(clock.pending).toBe(0);
  button.fire('down');
  passTime(30);
  expect(button.scaleX).toBeCloseTo(0.96);
  passTime(30);
  expect(button.scaleX).toBeCloseTo(0.92);
  button.fire('up');
  // Growing back takes 5 × 60 = 300 ms: after 270 ms, progress is 0.1.
  for (let i = 0; i < 3; i++) passTime(90);
  expect(button.scaleX).toBeGreaterThan(0.97);
  passTime(90);
  passTime(10);
  expect([button.scaleX, clock.pending]).toEqual([1, 0]);
});
