import { ChannelId } from '../settings/enums';
import { HostChannel } from './shared/host-channel';

function refuse(): never {
  throw new Error('Method not implemented.');
}

/** Unfinished channel: its video and banner functions throw an error. */
export class BaiduChannel extends HostChannel {
  override createVideoAd = refuse;
  override showVideoAd = refuse;
  override createBannerAd = refuse;
  override destroyBannerAd = refuse;
  override showBannerAd = refuse;
  override hideBannerAd = refuse;

  override get h(): ChannelId {
    return ChannelId.BAIDU;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: '' });
  }
}
