import type { VideoAnswer } from '../../channel/channel-base';
import { run } from '../../channel/host-calls';
import { pageGlobal } from '../../channel/hosts';
import { AdResult, ChannelId } from '../../settings/enums';
import { gameClub } from '../shared/game-club';
import { HostChannel } from '../shared/host-channel';
import type { YesNo } from '../shared/host-services';
import { offer } from '../shared/operation-groups';
import { isShareTime } from '../shared/shares';
import { openShareMenu, setStandardMenuCard, shareStandardCard } from './share-cards';

/** WeChat channel whose videos are played by another SDK, `wxsdk`. */
export class WxCcChannel extends HostChannel {
  share_start_time = 0;
  share_end_time = 0;
  gameClubButton: object | null = null;
  gameClubCallback: (() => void) | null = null;
  gameClub_num = 0;

  override get h(): ChannelId {
    return ChannelId.WX_CC;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: null }, () => {
      this.getSystem();
      this.getLaunchOptions();
      this.onShowAlways();
      this.onHide();
      this.noteStart();
    });
  }

  override showVideoAd(answer: VideoAnswer): void {
    run(
      pageGlobal('wxsdk'),
      'GetAdById',
      (end) => answer(end === 'Success'),
      () => answer(AdResult.onError),
      'Video',
    );
  }

  override showShareMenu(): void {
    this.setShareAppMessage();
    openShareMenu(this.ch);
  }

  override setShareAppMessage(): void {
    setStandardMenuCard(this.ch);
  }

  override share(answer?: YesNo): void {
    shareStandardCard(this, (away) => answer?.(isShareTime(away)));
  }
}

offer(WxCcChannel, gameClub);
