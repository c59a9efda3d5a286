import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { run } from '../../channel/host-calls';
import { isNarrowScreen } from '../../settings/screen';
import { hearInstead } from '../shared/adverts';
import type { HostChannel } from '../shared/host-channel';
import type { YesNo } from '../shared/host-services';
import { showVideo, showWhenLoaded } from '../shared/rewarded-video';

export const NO_ADVERT = '暂无广告，请稍后再试';

/** Shows a video on platforms that load it on request and fire an event when it is ready. */
export function playWhenLoaded(
  channel: HostChannel,
  answer: VideoAnswer,
  toast: string,
  onShown?: () => void,
): void {
  const open = showWhenLoaded(channel);
  showVideo(channel, answer, { alone: true, missing: toast, refusal: toast, onShown, open });
}

/** Shows an advert. `answer` gets whether that succeeded. */
export function showAndTell(advert: object | null, answer?: YesNo): void {
  const told = (shown: boolean) => () => answer?.(shown);
  run(advert, 'show', told(true), told(false));
}

interface Outcomes {
  shown: unknown;
  failed: unknown;
  closed: unknown;
  /** Event that the platform fires when the player closes the advert. */
  event: string;
}

/** Values that a channel's callbacks get for each outcome of an advert: numbers on some channels, else booleans. */
export const COUNTED: Outcomes = { shown: 1, failed: 0, closed: 0, event: 'Close' };
export const TOLD: Outcomes = { shown: true, failed: false, closed: false, event: 'Close' };

/** Distance of an advert from the top of the screen. On tall screens, `extraTop` is added. */
export const topOnScreen = (top: number, extraTop: number): number => top + (isNarrowScreen() ? extraTop : 0);

/** Style option with an advert's position. If both coordinates are 0, the platform chooses the position. */
export const placed = (left: number, top: number, extraTop: number): object =>
  left === 0 && top === 0 ? {} : { style: { left, top: topOnScreen(top, extraTop) } };

/** Shows an advert that the platform draws. `answer` gets the outcome, and runs again when the advert closes. */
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
