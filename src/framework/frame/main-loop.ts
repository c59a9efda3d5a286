import { clock, frame } from '../../engine';
import { FrameMeter } from './frame-meter';
import { StepRunner } from './step-runner';
import { watcher } from './watcher';

/** Runs one frame: updates and renders the game, then runs queued steps of `StepRunner` in the remaining time. */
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
    // The queued steps run even after an error in the frame: the game's start-up consists of them.
    StepRunner._loop();
    const tool = watcher();
    if (tool) {
      tool._cost = FrameMeter._cost;
      tool._UP();
    }
  }
}
