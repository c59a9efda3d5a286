import { clock } from '../../../engine';
import { ChannelBase, type VideoAnswer } from '../../channel/channel-base';
import { call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';
import type { VideoRequest } from './video-request';

type Advert = object | null;

/** Channel whose platform has an API object that creates adverts. */
export abstract class HostChannel extends ChannelBase {
  videoRequest: VideoRequest | null = null;
  /** Ids of the advert units for banners, used in turn; `banIndex` is the index of the current one. */
  bannerId: string[] = [];
  banIndex = 0;
  nativeIdIndex = 0;
  boxBannerAdId = '';
  boxPortalAdId = '';
  drawerBoxAdId = '';
  /** True in a trial version, in which the platform allows no login. */
  isDemoRpk = false;

  // Adverts created by the platform. Each channel uses some of these.
  videoAd: Advert = null;
  bannerAd: Advert = null;
  /** Second banner, placed above the first. */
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
  /** Indexed by position: `CustomSlot` or `BlockSlot`. On OPPO and VIVO, `customAds` is indexed by `CustomAdType`. */
  customAds: Advert[] = [];
  blockAds: Advert[] = [];
  gridAds: Advert[] = [];
  nativeAds: Advert[] = [];

  /** Callback of the current video request. */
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

  /** Listens for an event of the current banner, until that banner is replaced or destroyed. */
  protected hearBanner(event: 'Load' | 'Close' | 'Error', heard: (result?: unknown) => void): void {
    const banner = this.bannerAd;
    call(banner, `on${event}`, (result: unknown) => {
      if (this.bannerAd === banner) heard(result);
    });
  }

  /** Switches to the next advert unit for banners and returns its id. The first call returns the second unit's id. */
  refreshBanId(): string | undefined {
    this.banIndex = (this.banIndex + 1) % (this.bannerId.length || 1);
    return this.bannerId[this.banIndex];
  }

  protected noteStart(): void {
    flags().go_game_time = clock.wallClock();
  }
}
