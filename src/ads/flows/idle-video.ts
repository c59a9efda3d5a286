import { stage } from '../../display';
import { clock } from '../../engine';
import { layerState, switches } from '../settings/layer-state';
import { recordTouch, showVideoAd } from './rewarded-video';

const LOOK_INTERVAL = 5000;

/** Owner of the timer and the touch listeners. It belongs to no scene, so they stay active in all scenes. */
const watch = {};

/** Plays a video with a reward whenever the player hasn't touched the game for a while. */
export function watchIdleTime(): void {
  recordTouch();
  stage.on('down', watch, recordTouch);
  stage.on('move', watch, recordTouch);
  clock.every(LOOK_INTERVAL, watch, autoVideoTick);
}

/**
 * Plays a video if the last touch was long enough ago. If the switch `auto_video_enable` is off, ends these checks for
 * the rest of the session.
 */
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
