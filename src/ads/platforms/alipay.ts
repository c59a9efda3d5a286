import { clock } from '../../engine';
import * as W from '../../framework';
import type { VideoAnswer } from '../channel/channel-base';
import { call, run } from '../channel/host-calls';
import { ChannelId } from '../settings/enums';
import { flags, isWithoutAdverts, param, switches } from '../settings/layer-state';
import { makeAdvert, makeAnyInterstitial } from './shared/adverts';
import { HostChannel } from './shared/host-channel';
import { tryHost, type YesNo } from './shared/host-services';
import { doesExist, offer, shortcut, sidebar } from './shared/operation-groups';
import { makeVideo, showOrReload } from './shared/rewarded-video';

const SIDEBAR_VISIT = 7;

export class AlipayChannel extends HostChannel {
  videoId = '';
  insertId: string[] = [];
  /** Id of the advert unit for task adverts. The settings don't contain one yet. */
  taskAdId = '';
  taskAd: object | null = null;
  interstitial_time = 0;
  banner_index = 0;
  /** Whether the game wants a banner now. If not, a banner that finishes loading isn't shown. */
  isBannerShow = false;
  private failedBanners = 0;

  override get h(): ChannelId {
    return ChannelId.ALIPAY;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId } = param().Alipay;
    super.init(platform, { videoId, bannerId, insertId }, () => {
      if (!isWithoutAdverts()) {
        this.createVideoAd();
        this.createInterstitialAd();
        this.createBannerAd();
      }
      this.getLaunchOptions();
      this.onShowAlways();
      this.noteStart();
    });
  }

  override createVideoAd(): void {
    if (!this.videoId || !this.ch) return;
    const kind = { maker: 'createRewardedAd', loads: true, endsUntold: true };
    makeVideo(this, { adUnitId: this.videoId }, kind);
  }

  override showVideoAd(answer: VideoAnswer, showToast?: boolean, onShown?: (() => void) | null): void {
    showOrReload(this, answer, showToast, onShown);
  }

  createInterstitialAd(): void {
    makeAnyInterstitial(this);
  }

  /** Shows the interstitial. When it closes, calls `onClose` and creates a new one, as each can be shown only once. */
  override showInterstitialAd(onClose?: (() => void) | null): void {
    const advert = this.insertAd;
    if (!advert) return;
    this.interstitial_time = clock.wallClock();
    call(advert, 'onClose', () => {
      flags().interstitial_closed = true;
      onClose?.();
      if (this.insertAd === advert) this.createInterstitialAd();
    });
    run(advert, 'show', () => {
      flags().interstitial_closed = false;
    });
  }

  override createBannerAd(): object | null {
    const adUnitId = this.bannerId[this.banner_index];
    if (!this.ch || !adUnitId) return null;
    this.destroyBannerAd();
    const { screenWidth, screenHeight } = this.db;
    const style = param().Alipay.BannerAdStyle(screenWidth, screenHeight, this.banner_index);
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', { adUnitId, style });
    this.hearBanner('Load', () => {
      if (this.isBannerShow) call(this.bannerAd, 'show');
    });
    this.hearBanner('Error', () => this.refreshBanner());
    return this.bannerAd;
  }

  /** Replaces a failed banner with one from the next advert unit, until all units have failed since `showBannerAd`. */
  refreshBanner(): void {
    this.failedBanners += 1;
    if (this.failedBanners >= this.bannerId.length) return;
    this.banner_index = (this.banner_index + 1) % this.bannerId.length;
    this.createBannerAd();
  }

  override showBannerAd(): void {
    if (switches().game_banner === 0) return;
    this.isBannerShow = true;
    this.failedBanners = 0;
    if (this.bannerAd) run(this.bannerAd, 'show', undefined, () => this.createBannerAd());
    else this.createBannerAd();
  }

  override hideBannerAd(): void {
    this.isBannerShow = false;
    super.hideBannerAd();
  }

  createTaskAd(): void {
    if (this.taskAdId) this.taskAd = makeAdvert(this.ch, 'createTaskAd', { adUnitId: this.taskAdId });
  }

  getOneShareData(): W.ShareDB {
    const { shareTitle, shareDesc } = param().Alipay;
    return Object.assign(new W.ShareDB(0, shareTitle), { share_desc: shareDesc });
  }

  /** Opens the platform's share panel, which gets the title and text to share from `onShareAppMessage`. */
  override share(answer?: YesNo): void {
    if (!this.ch) return;
    const { title, share_desc: desc } = this.getOneShareData();
    Object.assign(this.ch, { onShareAppMessage: () => ({ title, desc }) });
    tryHost(this.ch, 'showSharePanel', {}, answer);
  }

  override showToast(content: string, type = 'none', duration = 1000): void {
    tryHost(this.ch, 'showToast', { content, type, duration });
  }
}

offer(AlipayChannel, sidebar(SIDEBAR_VISIT), shortcut(doesExist));
