import { expect, test } from 'vitest';
import { clock } from '../../engine';
import { type Next, StepRunner } from '../frame/step-runner';
import { Random } from '../numbers/random';
import { runStart, type StartSteps } from './start-graph';

const NEEDS: Record<keyof StartSteps, (keyof StartSteps)[]> = {
  startGroup: [],
  picture: [],
  engine: [],
  background: ['picture', 'engine'],
  space: ['background'],
  physics: ['space'],
  spacePatches: ['physics'],
  shaderText: ['physics'],
  nameMap: ['background'],
  drawingReady: ['spacePatches', 'shaderText', 'nameMap'],
  registry: ['background'],
  pools: ['background'],
  firstView: ['background'],
  startView: ['startGroup', 'drawingReady', 'registry', 'pools', 'firstView'],
  preload: ['startGroup', 'registry'],
};
const NAMES = Object.keys(NEEDS) as (keyof StartSteps)[];

test('the start-up completes in whatever order its steps end', () => {
  for (let seed = 1; seed <= 50; seed++) {
    Random.seed = seed;
    const waiting: [name: string, next: Next][] = [];
    const ended = new Set<string>();
    const started = new Set<string>();
    const begin = (name: keyof StartSteps) => (next: Next) => {
      expect(started.has(name)).toBe(false);
      started.add(name);
      expect(NEEDS[name].filter((other) => !ended.has(other))).toEqual([]);
      // Some steps call `next` before they return, as real ones do when everything is cached.
      if (Random.realR(1, 0) < 0.3) {
        ended.add(name);
        next();
      } else waiting.push([name, next]);
    };
    let done = 0;
    const steps = Object.fromEntries(NAMES.map((name) => [name, begin(name)])) as unknown as StartSteps;
    runStart(steps, () => {
      done += 1;
    });
    for (let frame = 0; frame < 60 && done === 0; frame++) {
      if (waiting.length > 0) {
        const [[name, next]] = waiting.splice(Math.floor(Random.realR(waiting.length - 0.001, 0)), 1);
        ended.add(name);
        next();
      }
      StepRunner._loop();
      clock.runLater();
    }
    expect([done, ended.size]).toEqual([1, NAMES.length]);
  }
});
