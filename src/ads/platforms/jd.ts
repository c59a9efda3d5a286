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

/** Its videos are shops to browse for some seconds. */
export class JdChannel extends HostChannel {
  linkId = '';
  /** Take turns, from the second on. */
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

  /** Answers false also for a login without a code. */
  override login(answer?: (loggedIn: boolean, result?: unknown) => void): void {
    const success = (result: { code?: string }) => answer?.(Boolean(result.code), result);
    ask(this.ch, 'login', { success });
  }

  // Videos

  /** One for all timers, for callers of their own; each show makes another. */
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
      // A second tap while the first video runs is no request.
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

  // Shares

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

  // Player and platform

  /** Answers what the platform tells of the shortcut, false when it fails. */
  override hasShortcutInstalled(answer?: (found: unknown) => void): void {
    askFor(this.ch, 'queryShortcut', wholeReply, answer);
  }

  override installShortcut(answer?: YesNo): void {
    tryHost(this.ch, 'addToDesktop', {}, answer);
  }
}

offer(JdChannel, permissions('scope.WxFriendInteraction'));
