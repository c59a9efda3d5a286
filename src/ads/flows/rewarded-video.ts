import { stage } from '../../display';
import { clock, throwLater } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import { isLost } from '../channel/video-silence';
import { type AdAnswer, AdResult, ChannelId } from '../settings/enums';
import { flags, layerState } from '../settings/layer-state';
import { muteForVideo } from '../settings/sound-mutes';

/** These report when a video has loaded; on all others it counts as running from the request on. */
const REPORT_LOADING: readonly ChannelId[] = [
  ChannelId.WEIXIN,
  ChannelId.WX_VIDEO,
  ChannelId.QQ,
  ChannelId.IOS_KESHENG,
];

export function recordTouch(): void {
  layerState.last_touch = clock.wallClock();
}

/**
 * Plays a video that pays a reward. One of `onReward` and `onFail` runs once for each call: inside it when no shell
 * is there, or long after, when the screen that asked may be gone. `onFail` gets the channel's own answer. A video
 * whose answer was lost fails with a touch, and the game goes on. Should it open after all, the game stands still once
 * more; should it be paid, `onReward` runs too.
 */
export function showVideoAd(
  onReward?: (() => void) | null,
  onFail?: ((answer?: AdAnswer) => void) | null,
  onLoad?: (() => void) | null,
  showToast?: boolean,
): void {
  const channel = MainChannel.mainCH;
  if (layerState.DebugWhite0) {
    onFail?.();
    channel.showToast('暂无视频');
    return;
  }
  if (layerState.DebugWhite1) {
    onReward?.();
    return;
  }
  if (!REPORT_LOADING.includes(channel.h)) videoStarts();
  let answered = false;
  let ended = false;
  let failed = false;
  /** The game stands still for it, or will as soon as it opens. */
  let awaited = true;
  const end = (answer: AdAnswer) => {
    try {
      if (awaited) videoStops(answer);
    } finally {
      awaited = false;
      // The player has watched the video: a fault of the game's hook must not cost the reward.
      if (Number(answer) === AdResult.onSuccess) {
        onReward?.();
      } else if (!failed) {
        failed = true;
        onFail?.(answer);
      }
    }
  };
  const giveUp = () => end(AdResult.onError);
  let stopWaiting = awaitTouch(giveUp);
  const hear = (answer: AdAnswer) => {
    answered = true;
    if (ended) return;
    if (Number(answer) === AdResult.onLoad) {
      if (awaited) onLoad?.();
      // It opens over a game that has gone on.
      else stopWaiting = awaitTouch(giveUp);
      awaited = true;
      videoStarts();
      return;
    }
    ended = true;
    stopWaiting();
    end(answer);
  };
  try {
    channel.showVideoAd(hear, showToast);
  } catch (error) {
    // After an answer it is an error of the game's own callback.
    if (answered) throw error;
    throwLater(error);
    hear(AdResult.onError);
  }
}

/** Runs `giveUp` with the first touch that tells of a lost answer. Answers how to stop waiting for one. */
function awaitTouch(giveUp: () => void): () => void {
  const requested = clock.wallClock();
  const stop = () => stage.off('down', null, touch);
  const touch = () => {
    if (!isLost(requested)) return;
    stop();
    giveUp();
  };
  stage.on('down', null, touch);
  return stop;
}

function videoStarts(): void {
  layerState.isVideo = true;
  flags().pause_video = true;
  layerState.onVideoStart?.();
}

function videoStops(answer: AdAnswer): void {
  recordTouch();
  muteForVideo(false);
  layerState.isVideo = false;
  flags().pause_video = false;
  layerState.onVideoStop?.(answer);
}
