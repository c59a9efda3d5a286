import type { VideoAnswer } from '../channel/channel-base';
import { run } from '../channel/host-calls';
import { ChannelId } from '../settings/enums';
import { isWithoutAdverts, param } from '../settings/layer-state';
import { HostChannel } from './shared/host-channel';
import { tryHost } from './shared/host-services';
import { loadThenShow, makeVideo, showVideo } from './shared/rewarded-video';

/** Global objects of the page: `REWARD_VIDEO_AD` provides the videos, `MINIGAMEAD` all other adverts. */
interface AdvertPair {
  MINIGAMEAD: object;
  REWARD_VIDEO_AD: object;
}

export class Web360Channel extends HostChannel {
  declare ch: AdvertPair | null;
  videoId = '';

  override get h(): ChannelId {
    return ChannelId.WEB_360;
  }

  override init(platform: object | null): void {
    const { videoId, shopWindowId, infoFlowId } = param().Web360;
    super.init(platform, { videoId, shopWindowId, infoFlowId }, () => {
      if (!isWithoutAdverts()) this.createVideoAd();
      this.noteStart();
    });
  }

  override createVideoAd(): void {
    if (!this.ch) return;
    makeVideo(this, { adUnitId: this.videoId }, { host: this.ch.REWARD_VIDEO_AD, retries: true });
  }

  /** Shows a video. If that fails, loads it and retries; the game isn't notified when it opens at the second try. */
  override showVideoAd(answer: VideoAnswer): void {
    const { videoAd } = this;
    showVideo(this, answer, {
      open: (request) =>
        run(videoAd, 'show', request.opened, () => {
          request.opensUntold = true;
          loadThenShow(videoAd)(request);
        }),
    });
  }

  override showShopWindow(): void {
    const { shopWindowId: showid, shopWindowDomId: adDomId, ShopWindowSize } = param().Web360;
    const { width, height, closeTimer } = ShopWindowSize();
    const options = { showid, adDomId, width, height, closeTimer };
    tryHost(this.ch?.MINIGAMEAD ?? null, 'renderShopWindow', options);
  }

  override showInfoFlow(): void {
    const { infoFlowId: showid, infoFlowDomId: adDomId, InfoFlowSize } = param().Web360;
    tryHost(this.ch?.MINIGAMEAD ?? null, 'renderInfoFlow', { showid, adDomId, width: InfoFlowSize().width });
  }
}
