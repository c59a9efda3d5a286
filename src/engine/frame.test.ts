import { expect, it } from 'vitest';
import { Clock } from './clock';
import { Frame } from './frame';

it('runs timers, scenes, `later` calls and drawing in this order; drawing can be turned off', () => {
  const log: string[] = [];
  const clock = new Clock();
  const frame = new Frame(clock);
  const owner = {};
  clock.everyFrame(owner, () => log.push('timer'));
  const scene = () => {
    log.push('scene');
    clock.later(owner, () => log.push('later'));
  };
  const closing = () => {
    log.push('closing');
    frame.removeUpdate(scene);
  };
  frame.addUpdate(closing);
  frame.addUpdate(scene);
  frame.draw = () => log.push('draw');
  frame.render();
  expect(log).toEqual(['timer', 'closing', 'draw']);

  log.length = 0;
  frame.removeUpdate(closing);
  frame.addUpdate(scene);
  frame.drawing = false;
  frame.render();
  expect(log).toEqual(['timer', 'scene', 'later']);
});

it('requests the next animation frame first, so that an error costs only one frame', () => {
  const asked: (() => void)[] = [];
  const frame = new Frame(new Clock());
  frame.step = () => {
    throw new Error('broken');
  };
  frame.start((next) => asked.push(next));
  expect(() => asked[0]()).toThrow('broken');
  expect(asked).toHaveLength(2);
});
