import { stage, start } from '../../display';
import { clock, frame, loader, page, sounds } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import type { Next } from '../frame/step-runner';
import { giveWayToOtherPages } from '../save/other-pages';
import type { BootConfig } from './boot-section';
import { EnginePatches } from './engine-patches';

const STAGE_COLOR = '#63f2f3';
/** Milliseconds per frame for processing loaded files, until the first screen sets its own value. */
const START_LOAD_BUDGET = 200;

/** Starts canvas, sound, timers and main loop. Ends the start with an error if the device can't show the game. */
export function startDisplay(config: BootConfig, next: Next): void {
  const begun = clock.wallClock();
  const canvas = document.createElement('canvas');
  document.body.append(canvas);
  page.watch(document);
  giveWayToOtherPages();
  sounds.start(() => new AudioContext(), page, document);
  stage.color = config.c ?? STAGE_COLOR;
  loader.frameBudget = START_LOAD_BUDGET;
  void start(canvas).then(() => {
    EnginePatches.i(config);
    frame.start();
    FrameMeter.pc = clock.wallClock() - begun;
    next();
  });
}
