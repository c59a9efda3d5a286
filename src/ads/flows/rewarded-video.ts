import { stage } from '../../display';
import { clock, throwLater } from '../../engine';
import { MainChannel } from '../channel/main-channel';
import { isLost } from '../channel/video-silence';
import { type AdAnswer, AdResult, ChannelId } from '../settings/enums';
import { flags, layerState } from '../settings/layer-state';
import { muteForVideo } from '../settings/sound-mutes';

/** Platforms that report when a video has loaded. On all others the game pauses as soon as a video is requested. */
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
 * Plays a video, then calls `onReward` if it was watched, else `onFail`. Either may run before this function returns,
 * or so late that the caller's screen is gone.
 *
 * If the channel hasn't answered after 30 seconds, the player's next touch runs `onFail` and the game goes on. If the
 * video is watched after all, `onReward` runs, too.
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
  /** True while the game is paused for this video, or will be paused when the video opens. */
  let awaited = true;
  const end = (answer: AdAnswer) => {
    try {
      if (awaited) videoStops(answer);
    } finally {
      awaited = false;
      // Runs even if the game's `onVideoStop` throws: a player who has watched the video must get the reward.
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
      // The video was given up as lost, but opens after all: wait for its end again.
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
    // If the channel has answered already, the error comes from one of the game's callbacks, not from the channel.
    if (answered) throw error;
    throwLater(error);
    hear(AdResult.onError);
  }
}

/** Calls `giveUp` at the player's first touch after the video counts as lost. Returns a function that cancels this. */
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
