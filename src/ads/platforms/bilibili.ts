import type { VideoAnswer } from '../channel/channel-base';
import { ChannelId } from '../settings/enums';
import { isWithoutAdverts, param } from '../settings/layer-state';
import { HostChannel } from './shared/host-channel';
import { doesExist, keepScreenOn, offer, shortcut, sidebar } from './shared/operation-groups';
import { makeVideo, showOrReload } from './shared/rewarded-video';

const SIDEBAR_VISIT = 7;

export class BilibiliChannel extends HostChannel {
  videoId = '';

  override get h(): ChannelId {
    return ChannelId.BILI;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId } = param().BL;
    super.init(platform, { videoId, bannerId, insertId }, () => {
      if (!isWithoutAdverts()) this.createVideoAd();
      this.getLaunchOptions();
      this.onShowAlways();
      this.noteStart();
    });
  }

  override createVideoAd(): void {
    makeVideo(this, { adUnitId: this.videoId }, { loads: true, endsUntold: true });
  }

  override showVideoAd(answer: VideoAnswer, showToast?: boolean, onShown?: (() => void) | null): void {
    showOrReload(this, answer, showToast, onShown);
  }
}

offer(BilibiliChannel, sidebar(SIDEBAR_VISIT), shortcut(doesExist), keepScreenOn);
