import type { VideoAnswer } from '../channel/channel-base';
import { ChannelId } from '../settings/enums';
import { param } from '../settings/layer-state';
import { makeHiddenBanner } from './shared/adverts';
import { HostChannel } from './shared/host-channel';
import { tryHost } from './shared/host-services';
import { newBanner, offer } from './shared/operation-groups';
import { loadThenShow, makeVideo, showVideo } from './shared/rewarded-video';
import { withListedCard } from './shared/shares';

export class UcChannel extends HostChannel {
  override get h(): ChannelId {
    return ChannelId.UC;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId, nativeId } = param().Uc;
    super.init(platform, { videoId, bannerId, insertId, nativeId });
  }

  override post_default(): void {
    this.addEventListener();
    this.createVideoAd();
  }

  // Empty on purpose: callers use these names, but the platform offers neither function.
  addEventListener(): void {}
  createInterstitialAd(): void {}

  /** Creates the video advert. On this platform, it needs no advert unit. */
  override createVideoAd(): void {
    makeVideo(this, undefined, { maker: 'createRewardVideoAd', loads: true });
  }

  override showVideoAd(answer: VideoAnswer): void {
    showVideo(this, answer, { open: loadThenShow(this.videoAd), refusal: '暂无广告，请稍后再试' });
  }

  override createBannerAd(): void {
    makeHiddenBanner(this);
  }

  shareAppMessage(): void {
    withListedCard((card) => tryHost(this.ch, 'shareAppMessage', card));
  }

  reportUserAction(): void {
    tryHost(this.ch, 'reportUserAction', { scene: 'xxx', action: 'PLAY', score: '100' });
  }

  override showToast(content: string, _icon?: string, duration = 2000): void {
    tryHost(this.ch, 'showToast', { content, duration });
  }
}

offer(UcChannel, newBanner);
