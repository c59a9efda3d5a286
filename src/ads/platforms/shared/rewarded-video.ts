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

/** Milliseconds between two requests of the player. */
const SHOW_SPACE = 1000;

/** What a platform tells when a video closes. */
interface CloseResult {
  isEnded?: boolean;
  isCompleted?: boolean;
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
  /** Tries more than once to show an advert: an error event does not refuse the request. */
  retries?: boolean;
  /** Loads the next one after the game has got its answer. */
  reloads?: boolean;
}

/** Whether the player tapped right after his last request. Notes the time of a new one. */
export function isSecondTap(channel: { show_video_time: number }): boolean {
  const now = clock.wallClock();
  if (now - channel.show_video_time < SHOW_SPACE) return true;
  channel.show_video_time = now;
  return false;
}

function silence(advert: object | null): void {
  for (const event of ['Close', 'Error', 'Load']) call(advert, `off${event}`);
}

/** Makes the advert that the channel's next videos are shown with. */
export function makeVideo(channel: HostChannel, options: object | undefined, kind: VideoKind = {}): void {
  const advert = makeAdvert(kind.host ?? channel.ch, kind.maker ?? 'createRewardedVideoAd', options);
  channel.videoAd = advert;
  // Some platforms hand out the same advert again, with the listeners of the last request.
  silence(advert);
  call(advert, 'onLoad', () => {
    channel.db.videoEnable = true;
  });
  call(advert, 'onError', (error: { errCode?: number } | undefined) => {
    // Says nothing of the advert that a later request has made.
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

/** Units that take turns. */
interface VideoTurns extends HostChannel {
  unitIdIndex: number;
  initVideoId(): void;
}

/** Gives the video back and makes that of the next unit; after the last one all are mixed anew. */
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
  /** Answer where there is no platform at all. */
  alone?: AdAnswer;
  /** Said where no advert was made. */
  missing?: string;
  /** Opens the advert. Shows it, if not given. */
  open?: (request: VideoRequest) => void;
}

/** Shows the channel's video. The listeners of the advert tell the request how it ended. */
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

/** For `Showing.open`: platforms that load a video when it is asked for. */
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
 * For `Showing.open`: platforms that tell by an event that a video has loaded. Without `loads` it begins to load by
 * itself.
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
