import { clock, frame } from '../../engine';
import { FrameMeter } from './frame-meter';
import { StepRunner } from './step-runner';
import { watcher } from './watcher';

/** One frame of the running game: everything that happens and shows, then put-off steps in what time is left. */
export function mainLoop(): void {
  FrameMeter._cost_cul = 0;
  FrameMeter._end = -1;
  FrameMeter._cost = -1;
  FrameMeter._start_last = FrameMeter._start;
  FrameMeter._start = clock.wallClock();
  FrameMeter.lc += 1;
  try {
    frame.render();
  } finally {
    FrameMeter._end = clock.wallClock();
    FrameMeter._cost = FrameMeter._end - FrameMeter._start;
    // The start itself is made of such steps: a faulty frame must not end it.
    StepRunner._loop();
    const tool = watcher();
    if (tool) {
      tool._cost = FrameMeter._cost;
      tool._UP();
    }
  }
}
