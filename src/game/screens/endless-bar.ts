import { clock } from '../../engine';
import type { UIBar } from '../../ui';

/** Milliseconds between two steps, and their length in percent. */
const TICK = 10;
const STEP = 3;

/** Keeps a bar moving while nobody knows how long it takes, until the timers of its screen are stopped. */
export function moveWithoutEnd(bar: UIBar, screen: object): void {
  let filled = 0;
  clock.every(TICK, screen, () => {
    filled += STEP;
    bar.value = filled;
    // The full bar shows for one step.
    if (filled >= 100) filled = 0;
  });
}
