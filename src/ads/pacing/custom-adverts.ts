import { MainChannel } from '../channel/main-channel';
import { ChannelId, CustomAdType } from '../settings/enums';
import { param } from '../settings/layer-state';
import type { Placement } from '../settings/placements';

/**
 * Callback that gets whether an advert was shown. Some platforms never call it, others call it again when the advert
 * closes.
 */
export type Done = ((shown?: unknown) => void) | null;

type PlaceOf<Rest extends unknown[]> = (
  width: number,
  height: number,
  ...rest: Rest
) => Placement | undefined;

/** Calculates an advert's position from the size of the phone's screen. */
export function placeOnScreen<Rest extends unknown[]>(
  placeOf: PlaceOf<Rest> | undefined,
  ...rest: Rest
): Placement | undefined {
  const { screenWidth, screenHeight } = MainChannel.mainCH.db;
  return placeOf?.(screenWidth, screenHeight, ...rest);
}

/** Converts a platform's result for a custom advert: 1 and true mean shown; 0, false and 2 mean not shown. */
export const tellShown = (done?: Done) => (result?: unknown) => done?.(Number(result) === 1);

const ignore = () => {};

/** Creates the custom advert of the type `Icon`, which only OPPO and VIVO have. */
export function creatCustomIcon(): void {
  const channel = MainChannel.mainCH;
  const placeOf = {
    [ChannelId.OPPO]: param().Oppo.CustomAdsPos,
    [ChannelId.VIVO]: param().Vivo.CustomAdsPos,
  };
  const place = placeOnScreen(placeOf[channel.h as keyof typeof placeOf], CustomAdType.Icon);
  if (place) channel.createCustomAds(CustomAdType.Icon, place, false, null, false);
}

/** Shows the custom advert of the type `Icon`. If the player closes it, a new one is created for the next scene. */
export function showCustomIcon(): void {
  MainChannel.mainCH.showCustomAds(CustomAdType.Icon, ignore, true, creatCustomIcon);
}

/**
 * Shows a full-screen advert, ignoring the minimum interval between adverts. `done` is called when the player closes
 * the advert; on VIVO also when it is shown, on WeChat never.
 */
export function showMistake(done?: Done): void {
  const channel = MainChannel.mainCH;
  const closed = () => done?.();
  switch (channel.h) {
    case ChannelId.ZJ:
      channel.showInterstitialAd(ignore, true, closed);
      break;
    case ChannelId.WEIXIN:
      channel.showInterstitialAd(ignore);
      break;
    case ChannelId.VIVO:
      channel.showCustomAd(tellShown(done), true, closed);
      break;
    case ChannelId.OPPO:
      channel.showCustomAds(CustomAdType.Interstitial, ignore, true, closed);
      break;
  }
}
