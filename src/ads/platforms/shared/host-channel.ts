import { clock } from '../../../engine';
import { ChannelBase, type VideoAnswer } from '../../channel/channel-base';
import { call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';
import type { VideoRequest } from './video-request';

type Advert = object | null;

/** A platform with an object of its own that makes adverts. */
export abstract class HostChannel extends ChannelBase {
  videoRequest: VideoRequest | null = null;
  /** Banner units that take turns, and the one in use. */
  bannerId: string[] = [];
  banIndex = 0;
  nativeIdIndex = 0;
  boxBannerAdId = '';
  boxPortalAdId = '';
  drawerBoxAdId = '';
  /** A trial version: the platform lets nobody log in. */
  isDemoRpk = false;

  // What the platform has made: each channel has some of these.
  videoAd: Advert = null;
  bannerAd: Advert = null;
  /** A second banner, above the place of the first. */
  bannerAdt: Advert = null;
  insertAd: Advert = null;
  customAd: Advert = null;
  nativeAd: Advert = null;
  gameBannerAd: Advert = null;
  gamePortalAd: Advert = null;
  gameDrawerAd: Advert = null;
  boxAd: Advert = null;
  boxBannerAd: Advert = null;
  boxPortalAd: Advert = null;
  drawerBoxAd: Advert = null;
  blockAd: Advert = null;
  bannerAds: Advert[] = [];
  /** By slot, as their units are. */
  customAds: Advert[] = [];
  blockAds: Advert[] = [];
  gridAds: Advert[] = [];
  nativeAds: Advert[] = [];

  /** Of the request under way. */
  get videoCallback(): VideoAnswer | null {
    return this.videoRequest?.answer ?? null;
  }

  override showBannerAd(): void {
    call(this.bannerAd, 'show');
  }

  override hideBannerAd(): void {
    call(this.bannerAd, 'hide');
  }

  override destroyBannerAd(): void {
    const banner = this.bannerAd;
    this.bannerAd = null;
    call(banner, 'destroy');
  }

  /** Hears the banner in use. What one tells that has given way, or is being destroyed, must not strike the next. */
  protected hearBanner(event: 'Load' | 'Close' | 'Error', heard: (result?: unknown) => void): void {
    const banner = this.bannerAd;
    call(banner, `on${event}`, (result: unknown) => {
      if (this.bannerAd === banner) heard(result);
    });
  }

  /** The next banner's unit. The first banner takes the second one. */
  refreshBanId(): string | undefined {
    this.banIndex = (this.banIndex + 1) % (this.bannerId.length || 1);
    return this.bannerId[this.banIndex];
  }

  protected noteStart(): void {
    flags().go_game_time = clock.wallClock();
  }
}
