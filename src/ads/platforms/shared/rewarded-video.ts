import { clock, throwLater } from '../../../engine';
import { reportVideo } from '../../attribution/milestones';
import type { VideoAnswer } from '../../channel/channel-base';
import { call, has, run } from '../../channel/host-calls';
import { pageGlobal } from '../../channel/hosts';
import { type AdAnswer, AdResult } from '../../settings/enums';
import { layerState } from '../../settings/layer-state';
import { makeAdvert } from './adverts';
import type { HostChannel } from './host-channel';

/** Milliseconds between two requests of the player. */
const SHOW_SPACE = 1000;

/** What a platform tells when a video closes. */
interface CloseResult {
  isEnded?: boolean;
}

interface VideoKind {
  /** Makes the advert, if it is not the platform's own object. */
  host?: object | null;
  maker?: string;
  /** Loads as soon as it is made. */
  loads?: boolean;
  /** A close that tells nothing counts as watched. */
  endsUntold?: boolean;
  /** Runs before the game gets its answer. */
  onClose?: (watched: boolean) => void;
  onError?: (error: { errCode?: number } | undefined) => void;
}

/** Whether the player tapped right after his last request. Notes the time of a new one. */
export function isSecondTap(channel: { show_video_time: number }): boolean {
  const now = clock.wallClock();
  if (now - channel.show_video_time < SHOW_SPACE) return true;
  channel.show_video_time = now;
  return false;
}

/** Answers the request under way. After a final answer the advert's later events find none. */
export function answerVideo(channel: HostChannel, result: AdResult): void {
  const answer = channel.videoCallback;
  if (result !== AdResult.onLoad) channel.videoCallback = null;
  answer?.(result);
}

/**
 * Lets a request have the channel's video. An earlier one that still waits fails when the video ends: only then may
 * the game go on.
 */
export function takeVideo(channel: HostChannel, answer: VideoAnswer): VideoAnswer {
  const earlier = channel.videoCallback;
  channel.videoCallback = (result) => {
    answer(result);
    if (result !== AdResult.onLoad) earlier?.(AdResult.onError);
  };
  return channel.videoCallback;
}

/** The video advert of platforms that make it once and show it again and again. */
export function makeVideo(channel: HostChannel, options: object | undefined, kind: VideoKind = {}): void {
  const advert = makeAdvert(kind.host ?? channel.ch, kind.maker ?? 'createRewardedVideoAd', options);
  channel.videoAd = advert;
  call(advert, 'onLoad', () => {
    channel.db.videoEnable = true;
  });
  call(advert, 'onError', (error: { errCode?: number } | undefined) => {
    channel.db.videoEnable = false;
    kind.onError?.(error);
    if (channel.refuseVideo) channel.refuseVideo();
    else answerVideo(channel, AdResult.onError);
  });
  call(advert, 'onClose', (result?: CloseResult | null) => {
    const watched = result ? result.isEnded === true : kind.endsUntold === true;
    kind.onClose?.(watched);
    answerVideo(channel, watched ? AdResult.onSuccess : AdResult.onFail);
  });
  if (kind.loads) call(advert, 'load');
}

/** Units that take turns. */
interface VideoTurns extends HostChannel {
  unitIdIndex: number;
  initVideoId(): void;
}

/** Gives the video back and makes that of the next unit; after the last one all are mixed anew. */
export function makeNextVideo(channel: VideoTurns, units: readonly string[], noFill?: () => void): void {
  if (!channel.videoAd) return;
  for (const event of ['Close', 'Error', 'Load']) call(channel.videoAd, `off${event}`);
  call(channel.videoAd, 'destroy');
  channel.videoAd = null;
  channel.unitIdIndex += 1;
  if (channel.unitIdIndex >= units.length) {
    channel.initVideoId();
    channel.unitIdIndex = 0;
  }
  channel.createVideoAd(noFill);
}

interface Showing {
  /** Answer where there is no platform at all. */
  alone?: AdAnswer;
  /** Said where no advert was made. */
  missing?: string;
  /** Said when the advert does not open. */
  refusal?: string;
  /** Opens the advert; one of both runs. Shows it, if not given. */
  open?: (shown: () => void, refused: () => void) => void;
  /** `open` tries more than once: an error event says nothing then. */
  retries?: boolean;
  /** Before the game hears of it. */
  onShown?: (() => void) | null;
  onRefused?: () => void;
}

const ignore = () => {};

/** Shows the channel's video, and answers its loading or its failure. The close listener does the rest. */
export function showVideo(channel: HostChannel, answer: VideoAnswer, showing: Showing): void {
  const { videoAd, ch } = channel;
  if (!ch || !videoAd) {
    if (showing.missing) channel.showToast(showing.missing);
    answer(ch ? AdResult.onError : (showing.alone ?? AdResult.onError));
    return;
  }
  const taken = takeVideo(channel, answer);
  const opened = (result: AdResult, heard?: (() => void) | null) => {
    // The request has ended, or a later one has taken the advert over.
    if (channel.videoCallback !== taken) return;
    channel.refuseVideo = null;
    heard?.();
    answerVideo(channel, result);
  };
  const shown = () => opened(AdResult.onLoad, showing.onShown);
  const refused = () =>
    opened(AdResult.onError, () => {
      if (showing.refusal) channel.showToast(showing.refusal);
      showing.onRefused?.();
    });
  channel.refuseVideo = showing.retries ? ignore : refused;
  if (showing.open) showing.open(shown, refused);
  else run(videoAd, 'show', shown, refused);
}

/** For `Showing.open`: platforms that load a video when it is asked for. */
export const loadThenShow =
  (advert: object | null) =>
  (shown: () => void, refused?: () => void): void => {
    const show = () => run(advert, 'show', shown, refused);
    if (has(advert, 'load')) run(advert, 'load', show, refused);
    else show();
  };

/** ZJ, BILI and ALIPAY: what could not be shown is loaded anew for the next tap. */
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

/** A report that fails must not cost the reward. */
export function reportWatched(channel: HostChannel): void {
  try {
    reportVideo(channel.h);
  } catch (error) {
    throwLater(error);
  }
}

/** Tells the studio's kit, where the page has one, how a video ended. */
export function reportToKit(complete: boolean): void {
  if (layerState.is_sz_sdk) call(pageGlobal('seeg'), 'reportAd', { complete });
}
