import { pointers } from '../../display';
import { pointerAt } from '../../display/testing/pointer-at';
import { clock } from '../../engine';
import type { PackageFile } from '../package-file';
import { packages } from '../packages';

let time = 1000;
clock.wallClock = () => time;
clock.begin();

/** Advances the clock by this time, in frames of 16 ms. */
export function runFrames(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) {
    time += 16;
    clock.begin();
    clock.runTimers();
    clock.runLater();
  }
}

/** Simulates a finger. Positions are in stage units. */
export const finger = {
  down: (x: number, y: number) => pointers.down(pointerAt(x, y)),
  move: (x: number, y: number) => pointers.move(pointerAt(x, y)),
  up: (x: number, y: number) => pointers.up(pointerAt(x, y)),
  tap(x: number, y: number): void {
    this.down(x, y);
    this.up(x, y);
  },
  /** Drags the finger from one position to another, with one movement per frame. */
  drag(from: [number, number], to: [number, number], frames: number): void {
    this.down(...from);
    for (let step = 1; step <= frames; step++) {
      runFrames(16);
      const part = step / frames;
      this.move(from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part);
    }
    this.up(...to);
  },
};

export function addPackage(items: PackageFile['items'], name = 'Test'): void {
  packages.add({ name, items });
}
