import type { VideoAnswer } from '../channel/channel-base';
import { call } from '../channel/host-calls';
import { AdResult, ChannelId } from '../settings/enums';
import { param } from '../settings/layer-state';
import { hearInstead, makeAdvert } from './shared/adverts';
import { HostChannel } from './shared/host-channel';
import { tryHost, type YesNo } from './shared/host-services';
import { makeVideo, showVideo, showWhenLoaded } from './shared/rewarded-video';
import { withListedCard } from './shared/shares';
import { joinVideo } from './shared/video-request';

export class MeizuChannel extends HostChannel {
  videoId = '';
  insertId = '';
  /** The same object as `ch`. Kept for code outside the advert layer. */
  qg: object | null = null;

  override get h(): ChannelId {
    return ChannelId.MEIZU;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId } = param().Mz;
    super.init(platform, { videoId, bannerId, insertId });
  }

  override post_default(): void {
    this.qg = this.ch;
    this.getSystemInfo();
    this.onShowAlways();
    this.createBannerAd();
    this.createInterstitialAd();
    this.onHide();
  }

  getSystemInfo(): void {
    this.getSystem();
  }

  /** Shows a video. The platform reports the reward before the video closes. */
  override showVideoAd(answer: VideoAnswer): void {
    if (joinVideo(this, answer)) return;
    makeVideo(this, { adUnitId: this.videoId });
    hearInstead(this.videoAd, 'Rewarded', () => this.videoRequest?.end(AdResult.onSuccess));
    showVideo(this, answer, { opensUntold: true, open: showWhenLoaded(this) });
  }

  override createBannerAd(): void {
    const options = { adUnitId: this.refreshBanId(), adIntervals: 30, style: { top: -1 } };
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', options);
  }

  /** Does nothing, because the same banner is used for the whole session. */
  override destroyBannerAd(): void {}

  createInterstitialAd(): void {
    this.insertAd = makeAdvert(this.ch, 'createInsertAd', { adUnitId: this.insertId });
    call(this.insertAd, 'hide');
  }

  override showInterstitialAd(): void {
    hearInstead(this.insertAd, 'Load', () => call(this.insertAd, 'show'));
    call(this.insertAd, 'load');
  }

  override share(answer?: YesNo, channel = 'article', extra: object = {}): void {
    const target = channel === 'article' ? {} : { channel };
    withListedCard((card) => tryHost(this.ch, 'shareAppMessage', { ...card, ...target, extra }, answer));
  }

  override showToast(message: string, _icon?: string, duration = 2000): void {
    tryHost(this.ch, 'showToast', { message, duration });
  }
}
