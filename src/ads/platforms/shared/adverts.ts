import * as W from '../../../framework';
import { call } from '../../channel/host-calls';
import type { HostChannel } from './host-channel';

type Listener = (event: never) => void;
type Advert = object | null;

const ignore = () => {};

/**
 * Creates an advert of the platform, or returns null if that fails. The advert's errors are ignored, unless a channel
 * adds a listener for them.
 */
export function makeAdvert(host: object | null, maker: string, options?: object): Advert {
  const advert = call<object>(host, maker, ...(options ? [options] : [])) ?? null;
  call(advert, 'onError', ignore);
  return advert;
}

/** Calls `heard` at the advert's next event of this kind, but not at later ones. */
export function hearOnce(advert: Advert, event: string, heard: Listener): void {
  const listener = (result: never) => {
    call(advert, `off${event}`, listener);
    heard(result);
  };
  call(advert, `on${event}`, listener);
}

/** Removes all listeners for this event, then calls `heard` at the advert's next such event, but not at later ones. */
export function hearInstead(advert: Advert, event: string, heard: Listener): void {
  call(advert, `off${event}`);
  call(advert, `on${event}`, (result: never) => {
    call(advert, `off${event}`);
    heard(result);
  });
}

interface Banner {
  style?: { left?: number; top?: number; realWidth?: number; realHeight?: number };
}

/** Centres a banner, whose size the platform decides. `atBottom` also moves it to the lower edge. */
export function centreBanner(
  advert: Advert,
  { screenWidth, screenHeight }: { screenWidth: number; screenHeight: number },
  atBottom = true,
): void {
  const style = (advert as Banner | null)?.style;
  if (!style) return;
  style.left = (screenWidth - (style.realWidth ?? 0)) / 2;
  if (atBottom) style.top = screenHeight - (style.realHeight ?? 0);
}

/** Creates an interstitial from one of the channel's advert units, chosen at random. */
export function makeAnyInterstitial(channel: HostChannel & { insertId: string[] }): void {
  const { ch, insertId } = channel;
  const adUnitId = W.Ran.one(insertId);
  if (adUnitId) channel.insertAd = makeAdvert(ch, 'createInterstitialAd', { adUnitId });
}

/** Creates a banner, hidden at first. */
export function makeHiddenBanner(channel: HostChannel): void {
  const options = { adUnitId: channel.refreshBanId(), adIntervals: 30, style: { gravity: 7 } };
  channel.bannerAd = makeAdvert(channel.ch, 'createBannerAd', options);
  channel.hideBannerAd();
}
