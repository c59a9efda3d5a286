import { clock } from '../../../engine';
import { ChannelBase, type VideoAnswer } from '../../channel/channel-base';
import { call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';

/** A platform with an object of its own that makes adverts. */
export abstract class HostChannel extends ChannelBase {
  videoAd: object | null = null;
  /** Of the request under way. */
  videoCallback: VideoAnswer | null = null;
  /** What an error event does while a video loads or opens. */
  refuseVideo: (() => void) | null = null;
  bannerAd: object | null = null;
  /** Units that take turns, and the one in use. */
  bannerId: string[] = [];
  banIndex = 0;
  insertAd: object | null = null;

  override showBannerAd(): void {
    call(this.bannerAd, 'show');
  }

  override hideBannerAd(): void {
    call(this.bannerAd, 'hide');
  }

  override destroyBannerAd(): void {
    call(this.bannerAd, 'destroy');
    this.bannerAd = null;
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
