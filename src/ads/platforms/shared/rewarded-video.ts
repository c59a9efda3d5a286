import { clock, throwLater } from '../../../engine';
import { reportVideo } from '../../attribution/milestones';
import type { VideoAnswer } from '../../channel/channel-base';
import { call, has, run } from '../../channel/host-calls';
import { pageGlobal } from '../../channel/hosts';
import { type AdAnswer, AdResult } from '../../settings/enums';
import { layerState } from '../../settings/layer-state';
import { hearInstead, makeAdvert } from './adverts';
import type { HostChannel } from './host-channel';
import { joinVideo, type RequestSteps, VideoRequest } from './video-request';

/** Minimum time between two requests by the player, in ms. */
const SHOW_SPACE = 1000;

/** Data of the event that a platform fires when a video closes. */
interface CloseResult {
  isEnded?: boolean;
  isCompleted?: boolean;
}

interface VideoKind {
  /** Object that creates the advert, if it isn't the platform's API object. */
  host?: object | null;
  maker?: string;
  /** Whether to load the advert as soon as it is created. */
  loads?: boolean;
  /** Whether a close event without data means that the video was watched. */
  endsUntold?: boolean;
  /** `onClose` and `onError` are called before the game gets the result. */
  onClose?: (watched: boolean) => void;
  onError?: (error: { errCode?: number } | undefined) => void;
  /** Whether the channel tries to show an advert more than once; an error event then doesn't end the request. */
  retries?: boolean;
  /** Whether to load the next video after the game has got the result. */
  reloads?: boolean;
}

/** Whether the player's last video request was less than `SHOW_SPACE` ms ago. If not, stores the time of this one. */
export function isSecondTap(channel: { show_video_time: number }): boolean {
  const now = clock.wallClock();
  if (now - channel.show_video_time < SHOW_SPACE) return true;
  channel.show_video_time = now;
  return false;
}

function silence(advert: object | null): void {
  for (const event of ['Close', 'Error', 'Load']) call(advert, `off${event}`);
}

/** Creates the advert that shows the channel's next videos. */
export function makeVideo(channel: HostChannel, options: object | undefined, kind: VideoKind = {}): void {
  const advert = makeAdvert(kind.host ?? channel.ch, kind.maker ?? 'createRewardedVideoAd', options);
  channel.videoAd = advert;
  // Some platforms return the same advert object again: remove the listeners of the previous request.
  silence(advert);
  call(advert, 'onLoad', () => {
    channel.db.videoEnable = true;
  });
  call(advert, 'onError', (error: { errCode?: number } | undefined) => {
    // Ignore errors of an advert that has been replaced.
    if (channel.videoAd !== advert) return;
    channel.db.videoEnable = false;
    kind.onError?.(error);
    if (!kind.retries) channel.videoRequest?.refused();
  });
  call(advert, 'onClose', (result?: CloseResult | null) => {
    const request = channel.videoRequest;
    if (!request) return;
    const watched = result ? (result.isEnded ?? result.isCompleted) === true : kind.endsUntold === true;
    kind.onClose?.(watched);
    request.end(watched ? AdResult.onSuccess : AdResult.onFail);
    if (kind.reloads) call(advert, 'load');
  });
  if (kind.loads) call(advert, 'load');
}

/** Channel with several advert units for videos, which are used in turn. */
interface VideoTurns extends HostChannel {
  unitIdIndex: number;
  initVideoId(): void;
}

/** Replaces the video advert with one from the next advert unit. After the last unit, the units are shuffled. */
export function makeNextVideo(channel: VideoTurns, units: readonly string[], noFill?: () => void): void {
  if (!channel.videoAd) return;
  silence(channel.videoAd);
  call(channel.videoAd, 'destroy');
  channel.videoAd = null;
  channel.unitIdIndex += 1;
  if (channel.unitIdIndex >= units.length) {
    channel.initVideoId();
    channel.unitIdIndex = 0;
  }
  channel.createVideoAd(noFill);
}

interface Showing extends RequestSteps {
  /** Result that the game gets if the platform has no API object. */
  alone?: AdAnswer;
  /** Message to the player if no advert was created. */
  missing?: string;
  /** Function that opens the advert. By default, the advert is shown without loading it first. */
  open?: (request: VideoRequest) => void;
}

/** Shows the channel's video. `answer` gets the result from the listeners that `makeVideo` has added. */
export function showVideo(channel: HostChannel, answer: VideoAnswer, showing: Showing): void {
  const { videoAd, ch } = channel;
  if (!ch || !videoAd) {
    if (showing.missing) channel.showToast(showing.missing);
    answer(ch ? AdResult.onError : (showing.alone ?? AdResult.onError));
    return;
  }
  if (joinVideo(channel, answer)) return;
  const request = new VideoRequest(channel, answer, showing);
  if (showing.open) showing.open(request);
  else run(videoAd, 'show', request.opened, request.refused);
}

/** Function for `Showing.open`, on platforms that load a video only on request: loads the video, then shows it. */
export const loadThenShow =
  (advert: object | null) =>
  (request: Partial<VideoRequest>): void => {
    const { opened, refused } = request;
    request.isLoading = true;
    const show = () => {
      request.isLoading = false;
      if (!request.isOver) run(advert, 'show', opened, refused);
    };
    if (has(advert, 'load')) run(advert, 'load', show, refused);
    else show();
  };

/**
 * Function for `Showing.open`, on platforms that fire an event when a video has loaded: shows the video at that event.
 * `loads` is false if the video starts to load by itself.
 */
export const showWhenLoaded =
  (channel: HostChannel, loads = true) =>
  (request: VideoRequest): void => {
    const { videoAd } = channel;
    request.isLoading = true;
    hearInstead(videoAd, 'Load', () => {
      request.isLoading = false;
      channel.db.videoEnable = true;
      if (!request.isOver) run(videoAd, 'show', request.opened, request.refused);
    });
    if (loads) run(videoAd, 'load', undefined, request.refused);
  };

/** Shows a video. If that fails, loads another one for the player's next tap. */
export function showOrReload(
  channel: HostChannel,
  answer: VideoAnswer,
  showToast = true,
  onShown?: (() => void) | null,
): void {
  showVideo(channel, answer, {
    alone: AdResult.onSuccess,
    missing: '暂无视频',
    refusal: showToast ? '暂无视频，请稍后再试' : '',
    onShown,
    onRefused: () => call(channel.videoAd, 'load'),
  });
}

/** Reports a watched video. An error here must not cost the player the reward. */
export function reportWatched(channel: HostChannel): void {
  try {
    reportVideo(channel.h);
  } catch (error) {
    throwLater(error);
  }
}

/** Reports a video's end to the studio's SDK, if the page has one. */
export function reportToKit(complete: boolean): void {
  if (layerState.is_sz_sdk) call(pageGlobal('seeg'), 'reportAd', { complete });
}
