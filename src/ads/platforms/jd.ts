import { shuffle } from '../../engine';
import * as W from '../../framework';
import type { VideoAnswer } from '../channel/channel-base';
import { ask, call } from '../channel/host-calls';
import { AdResult, ChannelId } from '../settings/enums';
import { flags, layerState, param } from '../settings/layer-state';
import { HostChannel } from './shared/host-channel';
import { askFor, tryHost, wholeReply, type YesNo } from './shared/host-services';
import { offer, permissions } from './shared/operation-groups';
import { isSecondTap, makeNextVideo, makeVideo, showVideo, showWhenLoaded } from './shared/rewarded-video';
import { initShareData } from './shared/shares';
import { joinVideo } from './shared/video-request';

const FROM_DESKTOP = 'a7bd';
const SHARE_TARGETS = 'Wxfriends,QQfriends,Wxmoments,QQzone,Sinaweibo';

/** JD channel. Its rewarded adverts aren't videos but shops, which the player has to browse for some seconds. */
export class JdChannel extends HostChannel {
  linkId = '';
  /** Ids of the advert units, used in turn; `unitIdIndex` is the index of the current one. */
  advTimerId: string[] = [];
  unitIdIndex = 0;
  show_video_time = 0;
  share_start_time = 0;
  share_end_time = 0;
  share_num = 0;
  shareData: W.ShareDB[] | null = null;
  openContext: object | null = null;

  override get h(): ChannelId {
    return ChannelId.JD;
  }

  override init(platform: object | null): void {
    const { linkId, advTimerId } = param().Jd;
    super.init(platform, { linkId, advTimerId }, () => {
      this.getLaunchOptions();
      this.onShowAlways();
      this.noteStart();
    });
  }

  override getLaunchOptions(): void {
    super.getLaunchOptions();
    if (this.db.sourceScene === FROM_DESKTOP) flags().is_desktop_into = true;
  }

  /** Logs in. `answer` gets true only if the platform returned a login code. */
  override login(answer?: (loggedIn: boolean, result?: unknown) => void): void {
    const success = (result: { code?: string }) => answer?.(Boolean(result.code), result);
    ask(this.ch, 'login', { success });
  }

  /** Creates one advert for all advert units. `showVideoAd` doesn't need this, as it creates an advert itself. */
  override createVideoAd(): void {
    const { linkId, advTimerId } = this;
    makeVideo(this, { linkId, advTimerId }, { maker: 'createRewardedAd', loads: true });
  }

  reCreateVideoAd(): void {
    makeNextVideo(this, this.advTimerId);
  }

  initVideoId(): void {
    shuffle(this.advTimerId);
  }

  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    if (isSecondTap(this)) {
      // Ignore this second tap while a video is running. Otherwise report an error, or the game would stay paused.
      if (!this.videoRequest) answer(AdResult.onError);
      return;
    }
    if (joinVideo(this, answer)) return;
    this.unitIdIndex = (this.unitIdIndex + 1) % (this.advTimerId.length || 1);
    if (!this.ch || layerState.DebugWhite1) {
      if (showToast) this.showToast('暂无广告');
      answer(this.ch ? AdResult.onError : true);
      return;
    }
    const options = { linkId: this.linkId, advTimerId: this.advTimerId[this.unitIdIndex] };
    const onClose = (watched: boolean) => {
      if (!watched) this.showToast('完成浏览才可获得奖励');
    };
    makeVideo(this, options, { maker: 'createRewardedAd', onClose });
    showVideo(this, answer, { opensUntold: true, open: showWhenLoaded(this, false) });
  }

  getOneShareData(): W.ShareDB {
    const { shareTitle, shareImageUrl } = param().Jd;
    return new W.ShareDB(0, shareTitle, shareImageUrl);
  }

  private card(): object {
    const { title, share_desc: desc, img_url: imageUrl } = this.getOneShareData();
    return { title, desc, imageUrl, channel: SHARE_TARGETS };
  }

  initShareData(done: () => void): void {
    initShareData(this, param().Jd.sharePath, done);
  }

  override setShareAppMessage(): void {
    if (!this.ch) return;
    this.initShareData(() => {
      const card = this.card();
      call(this.ch, 'onShareAppMessage', () => card);
    });
  }

  override showShareMenu(): void {
    this.setShareAppMessage();
    tryHost(this.ch, 'showShareMenu');
  }

  override share(): void {
    tryHost(this.ch, 'shareAppMessage', this.card());
  }

  /** Asks whether the game has a desktop icon. `answer` gets the platform's whole reply, or false on failure. */
  override hasShortcutInstalled(answer?: (found: unknown) => void): void {
    askFor(this.ch, 'queryShortcut', wholeReply, answer);
  }

  override installShortcut(answer?: YesNo): void {
    tryHost(this.ch, 'addToDesktop', {}, answer);
  }
}

offer(JdChannel, permissions('scope.WxFriendInteraction'));
