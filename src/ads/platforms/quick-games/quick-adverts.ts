import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { call, run } from '../../channel/host-calls';
import { AdResult } from '../../settings/enums';
import { hearInstead } from '../shared/adverts';
import type { HostChannel } from '../shared/host-channel';
import { answerVideo, takeVideo } from '../shared/rewarded-video';

export const NO_ADVERT = '暂无广告，请稍后再试';

interface Showing {
  /** Said when there is no video to be had; nothing by default. */
  toast?: string;
  onShown?: () => void;
}

/**
 * For platforms that load a video when it is asked for and tell by an event that it is there. Whatever refuses, also
 * by an event, ends the request.
 */
export function playWhenLoaded(channel: HostChannel, answer: VideoAnswer, showing: Showing = {}): void {
  const { videoAd, ch } = channel;
  const { toast, onShown } = showing;
  if (!ch || !videoAd) {
    if (toast) channel.showToast(toast);
    answer(ch ? AdResult.onError : true);
    return;
  }
  const taken = takeVideo(channel, answer);
  const fail = () => {
    if (channel.videoCallback !== taken) return;
    if (toast) channel.showToast(toast);
    answerVideo(channel, AdResult.onError);
  };
  const shown = () => {
    onShown?.();
    if (channel.videoCallback === taken) answerVideo(channel, AdResult.onLoad);
  };
  hearInstead(videoAd, 'Load', () => {
    channel.db.videoEnable = true;
    run(videoAd, 'show', shown, fail);
  });
  run(videoAd, 'load', undefined, fail);
}

interface Outcomes {
  shown: unknown;
  failed: unknown;
  closed: unknown;
  /** Event by which the platform tells that the player has closed it. */
  event: string;
}

/** Shows an advert that the platform draws, and tells how that went and when it is closed. */
export function showTemplate(
  advert: object | null,
  { shown, failed, closed, event }: Outcomes,
  answer?: Answer | null,
  onClose?: Answer | null,
  ...options: object[]
): void {
  if (!advert) return;
  hearInstead(advert, event, () => {
    answer?.(closed);
    onClose?.();
  });
  run(
    advert,
    'show',
    () => answer?.(shown),
    () => answer?.(failed),
    ...options,
  );
}

/** Takes an advert away for good. */
export function destroyAdvert(advert: object | null | undefined): null {
  call(advert, 'destroy');
  return null;
}
