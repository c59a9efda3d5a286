import * as W from '../../../framework';
import { call } from '../../channel/host-calls';
import type { HostChannel } from './host-channel';

type Listener = (event: never) => void;
type Advert = object | null;

const ignore = () => {};

/** An advert object of the platform, none where it makes no such. Its errors end here unless a channel hears them. */
export function makeAdvert(host: object | null, maker: string, options?: object): Advert {
  const advert = call<object>(host, maker, ...(options ? [options] : [])) ?? null;
  call(advert, 'onError', ignore);
  return advert;
}

/** Hears the next event of a kind only. */
export function hearOnce(advert: Advert, event: string, heard: Listener): void {
  const listener = (result: never) => {
    call(advert, `off${event}`, listener);
    heard(result);
  };
  call(advert, `on${event}`, listener);
}

/** Hears the next event of a kind, in the place of all who heard it before. */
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

/** Centres a banner, whose size the platform decides, and puts it on the lower edge if wanted. */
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

/** An interstitial of one of the channel's units. */
export function makeAnyInterstitial(channel: HostChannel & { insertId: string[] }): void {
  const { ch, insertId } = channel;
  const adUnitId = W.Ran.one(insertId);
  if (adUnitId) channel.insertAd = makeAdvert(ch, 'createInterstitialAd', { adUnitId });
}

/** A banner in the platform's own place, ready to be shown. */
export function makeHiddenBanner(channel: HostChannel): void {
  const options = { adUnitId: channel.refreshBanId(), adIntervals: 30, style: { gravity: 7 } };
  channel.bannerAd = makeAdvert(channel.ch, 'createBannerAd', options);
  channel.hideBannerAd();
}
