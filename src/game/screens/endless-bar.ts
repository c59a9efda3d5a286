import { clock } from '../../engine';
import type { UIBar } from '../../ui';

/** Milliseconds between two steps of the bar, and percent that each step adds. */
const TICK = 10;
const STEP = 3;

/** Fills a progress bar over and over while the duration is unknown, until the screen's timers are cleared. */
export function moveWithoutEnd(bar: UIBar, screen: object): void {
  let filled = 0;
  clock.every(TICK, screen, () => {
    filled += STEP;
    bar.value = filled;
    // The bar stays full for one step, then starts again.
    if (filled >= 100) filled = 0;
  });
}
