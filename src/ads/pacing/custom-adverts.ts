import { MainChannel } from '../channel/main-channel';
import { ChannelId, CustomAdType } from '../settings/enums';
import { param } from '../settings/layer-state';
import type { Placement } from '../settings/placements';

/** Hears whether an advert was shown. Some platforms tell nothing, some tell again when it closes. */
export type Done = ((shown?: unknown) => void) | null;

type PlaceOf<Rest extends unknown[]> = (
  width: number,
  height: number,
  ...rest: Rest
) => Placement | undefined;

/** Where the game's settings put an advert on this screen. */
export function placeOnScreen<Rest extends unknown[]>(
  placeOf: PlaceOf<Rest> | undefined,
  ...rest: Rest
): Placement | undefined {
  const { screenWidth, screenHeight } = MainChannel.mainCH.db;
  return placeOf?.(screenWidth, screenHeight, ...rest);
}

/** Platforms answer custom adverts with codes: 1 or true when shown, 0, false or 2 when not. */
export const tellShown = (done?: Done) => (result?: unknown) => done?.(Number(result) === 1);

const ignore = () => {};

/** The icon that stands beside the game. */
export function creatCustomIcon(): void {
  const channel = MainChannel.mainCH;
  const placeOf = {
    [ChannelId.OPPO]: param().Oppo.CustomAdsPos,
    [ChannelId.VIVO]: param().Vivo.CustomAdsPos,
  };
  const place = placeOnScreen(placeOf[channel.h as keyof typeof placeOf], CustomAdType.Icon);
  if (place) channel.createCustomAds(CustomAdType.Icon, place, false, null, false);
}

/** An icon that the player closed is made anew for the next scene. */
export function showCustomIcon(): void {
  MainChannel.mainCH.showCustomAds(CustomAdType.Icon, ignore, true, creatCustomIcon);
}

/** An advert that asks no interval. `done` runs when the player has closed it. */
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
