import { stage } from '../../display';
import { clock } from '../../engine';
import { layerState, switches } from '../settings/layer-state';
import { recordTouch, showVideoAd } from './rewarded-video';

const LOOK_INTERVAL = 5000;

/** Keeps the look at the time through every change of scene. */
const watch = {};

/** Plays a video to a player who has not touched the game for long, and pays for it. */
export function watchIdleTime(): void {
  recordTouch();
  stage.on('down', watch, recordTouch);
  stage.on('move', watch, recordTouch);
  clock.every(LOOK_INTERVAL, watch, autoVideoTick);
}

/** The first look that finds the switch off ends the watch for this run. */
function autoVideoTick(): void {
  if (switches().auto_video_enable !== 1) {
    clock.clear(watch, autoVideoTick);
    stage.off('down', watch, recordTouch);
    stage.off('move', watch, recordTouch);
    return;
  }
  const idle = clock.wallClock() - layerState.last_touch;
  if (layerState.isVideo || idle < switches().auto_video_delay) return;
  recordTouch();
  showVideoAd(() => layerState.onAutoVideoReward?.());
}
