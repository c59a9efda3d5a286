import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { call } from '../../channel/host-calls';
import { passInterstitialGate } from '../../channel/interstitial-gate';
import { SwitchManager } from '../../pacing/switch-manager';
import { AdResult, ChannelId } from '../../settings/enums';
import { flags, isWithoutAdverts, layerState, param, switches } from '../../settings/layer-state';
import { hearOnce, makeAdvert } from '../shared/adverts';
import { askFor, tryHost, wholeReply, type YesNo } from '../shared/host-services';
import { keepScreenOn, offer } from '../shared/operation-groups';
import { makeVideo, showVideo } from '../shared/rewarded-video';
import { NO_ADVERT, playWhenLoaded } from './quick-adverts';
import { QuickGameChannel } from './quick-game-channel';

export class HuaweiChannel extends QuickGameChannel {
  isShowToast = false;

  override get h(): ChannelId {
    return ChannelId.HUAWEI;
  }

  override init(platform: object | null): void {
    const { BannerAdStyle, ...ids } = param().Hw;
    super.init(platform, ids, () => {
      this.getLaunchOptions();
      this.onShowAlways();
      this.createInterstitialAd();
      this.onHide();
      if (!isWithoutAdverts()) {
        this.createVideoAd();
        this.createBannerAd();
      }
      this.noteStart();
    });
  }

  override post_default(): void {
    this.getLaunchOptions();
    this.onShowAlways();
    this.onHide();
  }

  /** Logs in with the player's real name, as the platform requires. */
  override login(answer?: YesNo): void {
    if (!this.ch) answer?.(true);
    else tryHost(this.ch, 'gameLoginWithReal', { forceLogin: 1, appid: param().YW.APPID }, answer);
  }

  override getLaunchOptions(): void {
    this.db.launchOption = call<object>(this.ch, 'getLaunchOptionsSync') ?? null;
  }

  /** When the player returns from a native advert that he clicked, reports to the platform that it was shown. */
  override onShowAlways(): void {
    call(this.ch, 'onShow', () => {
      layerState.last_touch = clock.wallClock();
      if (!flags().isNativeAd) return;
      this.showNativeAd();
      flags().isNativeAd = false;
    });
  }

  override createVideoAd(): void {
    makeVideo(this, this.unit(this.videoId), { loads: true });
  }

  override showVideoAd(answer: VideoAnswer): void {
    if (!SwitchManager.showVideoAd()) {
      // Ignore this second tap while a video is running. Otherwise report an error, or the game would stay paused.
      if (!this.videoRequest) answer(AdResult.onError);
      return;
    }
    this.isShowToast = true;
    if (flags().is_show_video_num === 1)
      showVideo(this, answer, { alone: true, missing: NO_ADVERT, refusal: NO_ADVERT });
    else playWhenLoaded(this, answer, NO_ADVERT);
  }

  override createBannerAd(): void {
    const { screenWidth, screenHeight } = this.db;
    const { adIntervals, ...style } = param().Hw.BannerAdStyle(screenWidth, screenHeight);
    const options = { ...this.unit(this.refreshBanId()), adIntervals, style };
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', options);
    this.hearBanner('Close', () => this.destroyBannerAd());
  }

  override showBannerAd(): void {
    this.destroyBannerAd();
    this.createBannerAd();
    if (switches().game_banner) super.showBannerAd();
  }

  createInterstitialAd(): void {
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', this.unit(this.insertId));
  }

  override showInterstitialAd(_answer?: Answer | null, force = false): void {
    if (!this.ch || !passInterstitialGate(this, force)) return;
    this.createInterstitialAd();
    const advert = this.insertAd;
    hearOnce(advert, 'Load', () => call(advert, 'show'));
    call(advert, 'load');
  }

  override createNativeAd(answer?: Answer): void {
    const before = this.nativeId_time;
    super.createNativeAd(answer);
    if (this.nativeId_time !== before && !this.nativeAd) answer?.(false);
  }

  override installShortcut(answer?: Answer): void {
    if (!switches().install_shortcut) return;
    this.hasShortcutInstalled((installed) => {
      if (!installed) askFor(this.ch, 'installShortcut', wholeReply, answer, { message: '是否添加桌面图标' });
    });
  }
}

offer(HuaweiChannel, keepScreenOn);
