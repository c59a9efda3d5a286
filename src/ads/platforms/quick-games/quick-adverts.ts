import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { run } from '../../channel/host-calls';
import { isNarrowScreen } from '../../settings/screen';
import { hearInstead } from '../shared/adverts';
import type { HostChannel } from '../shared/host-channel';
import type { YesNo } from '../shared/host-services';
import { showVideo, showWhenLoaded } from '../shared/rewarded-video';

export const NO_ADVERT = '暂无广告，请稍后再试';

/** For platforms that load a video when it is asked for and tell by an event that it is there. */
export function playWhenLoaded(
  channel: HostChannel,
  answer: VideoAnswer,
  toast: string,
  onShown?: () => void,
): void {
  const open = showWhenLoaded(channel);
  showVideo(channel, answer, { alone: true, missing: toast, refusal: toast, onShown, open });
}

/** Shows an advert, and answers whether it came. */
export function showAndTell(advert: object | null, answer?: YesNo): void {
  const told = (shown: boolean) => () => answer?.(shown);
  run(advert, 'show', told(true), told(false));
}

interface Outcomes {
  shown: unknown;
  failed: unknown;
  closed: unknown;
  /** Event by which the platform tells that the player has closed it. */
  event: string;
}

/** What a platform answers, by the channel: codes, or whether the advert is there. */
export const COUNTED: Outcomes = { shown: 1, failed: 0, closed: 0, event: 'Close' };
export const TOLD: Outcomes = { shown: true, failed: false, closed: false, event: 'Close' };

/** On tall screens adverts stand lower. */
export const topOnScreen = (top: number, extraTop: number): number => top + (isNarrowScreen() ? extraTop : 0);

/** Without a place of its own the advert stands where the platform wants it. */
export const placed = (left: number, top: number, extraTop: number): object =>
  left === 0 && top === 0 ? {} : { style: { left, top: topOnScreen(top, extraTop) } };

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
