import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { call, run } from '../../channel/host-calls';
import { interstitialDue } from '../../channel/interstitial-gate';
import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param, switches } from '../../settings/layer-state';
import { hearOnce, makeAdvert } from '../shared/adverts';
import { askFor, tryHost, wholeReply, type YesNo } from '../shared/host-services';
import { makeVideo, showVideo } from '../shared/rewarded-video';
import { COUNTED, NO_ADVERT, placed, showTemplate } from './quick-adverts';
import { QuickGameChannel } from './quick-game-channel';

const VIDEO_DELAY = 2000;
/** Types of the platform's boxes that advertise other games. */
const BANNER_BOX = 120;
const PORTAL_BOX = 100;

/** Xiaomi channel. The minimum interval between full-screen adverts starts when an advert closes, not when it opens. */
export class XiaomiChannel extends QuickGameChannel {
  lastAdCloseTime = 0;
  isBannerShow = false;
  /** Callback of the caller that is waiting for a native advert to load. */
  nativeCallback: YesNo | null = null;

  override get h(): ChannelId {
    return ChannelId.XIAOMI;
  }

  override init(platform: object | null): void {
    const { CustomAdPos, ...ids } = param().Xm;
    super.init(platform, ids, () => {
      this.getSystem();
      this.getLaunchOptions();
      this.onShowAlways();
      if (!isWithoutAdverts()) clock.once(VIDEO_DELAY, this, () => this.createVideoAd());
      this.onHide();
      this.noteStart();
    });
  }

  override post_default(): void {
    this.getSystem();
    this.onShowAlways();
    this.createVideoAd();
    this.createNativeAd();
    this.onHide();
  }

  /** Logs in without a callback, as the game doesn't need the result. */
  override login(): void {
    if (!this.isDemoRpk) tryHost(this.ch, 'login');
  }

  override createVideoAd(): void {
    if (this.videoId) makeVideo(this, this.unit(this.videoId), { loads: true, reloads: true });
  }

  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    showVideo(this, answer, {
      alone: true,
      missing: '暂无广告',
      refusal: showToast ? NO_ADVERT : '',
      onRefused: () => {
        this.db.videoEnable = false;
        call(this.videoAd, 'load');
      },
    });
  }

  override createBannerAd(): void {
    const [id] = this.bannerId;
    if (!id) return;
    const banner = makeAdvert(this.ch, 'createBannerAd', { ...this.unit(id), adIntervals: 30 });
    this.bannerAd = banner;
    hearOnce(banner, 'Resize', ({ height = 0 }: { height?: number } = {}) => {
      const { style } = banner as { style?: { top?: number; realHeight?: number } };
      if (style) style.top = this.db.screenHeight - (style.realHeight ?? height);
    });
    this.hearBanner('Close', (result) => {
      if ((result as { isEnded?: boolean } | undefined)?.isEnded) this.destroyBannerAd();
    });
  }

  override showBannerAd(): void {
    if (!switches().game_banner || this.isBannerShow) return;
    if (!this.bannerAd) this.createBannerAd();
    const banner = this.bannerAd;
    run(banner, 'show', () => {
      // The banner may have been hidden while it opened.
      this.isBannerShow = this.bannerAd === banner;
    });
  }

  override hideBannerAd(): void {
    super.hideBannerAd();
    this.destroyBannerAd();
  }

  override destroyBannerAd(): void {
    super.destroyBannerAd();
    this.isBannerShow = false;
  }

  // Interstitials, custom and native adverts

  override showInterstitialAd(answer?: Answer | null): void {
    if (!this.ch || !this.insertId) return;
    if (!interstitialDue(this.lastAdCloseTime)) {
      answer?.(false);
      return;
    }
    const advert = makeAdvert(this.ch, 'createInterstitialAd', this.unit(this.insertId));
    this.insertAd = advert;
    hearOnce(advert, 'Close', () => {
      this.closeNativeAd();
      answer?.(true);
    });
    hearOnce(advert, 'Load', () => run(advert, 'show', undefined, () => answer?.(false)));
    call(advert, 'load');
  }

  override createCustomAd(
    left = 0,
    top = 0,
    _slot?: number,
    extraTop = 0,
    _show?: boolean,
    answer?: Answer | null,
  ): void {
    const [id] = this.customId;
    if (!this.ch || !id) return;
    if (!interstitialDue(this.lastAdCloseTime)) {
      answer?.(2);
      return;
    }
    const options = { ...this.unit(id), ...placed(left, top, extraTop) };
    this.customAd = makeAdvert(this.ch, 'createCustomAd', options);
    this.showCustomAd(answer);
  }

  override showCustomAd(answer?: Answer | null, _force?: boolean, onClose?: Answer | null): void {
    showTemplate(this.customAd, COUNTED, answer, () => {
      this.closeNativeAd();
      onClose?.();
    });
  }

  override createNativeAd(answer?: Answer): void {
    super.createNativeAd((content) => {
      answer?.(content);
      if (this.nativeCallback) this.realShowNative(this.nativeCallback);
      this.nativeCallback = null;
    });
  }

  override showNativeAd(answer?: YesNo): void {
    if (!interstitialDue(this.lastAdCloseTime)) answer?.(false);
    else if (this.nativeAd) this.realShowNative(answer);
    else {
      this.nativeCallback = (shown) => answer?.(shown);
      this.createNativeAd();
    }
  }

  realShowNative(answer?: YesNo): void {
    this.reportNative('reportAdShow');
    answer?.(true);
  }

  /** Call when any full-screen advert has closed. Starts the minimum interval until the next one. */
  closeNativeAd(): void {
    this.lastAdCloseTime = clock.wallClock();
  }

  // Boxes that advertise other games

  override showBoxBannerAd(): void {
    tryHost(this.ch, 'displayAd', { type: BANNER_BOX, upid: this.boxBannerAdId });
  }

  override hideBoxBannerAd(): void {
    tryHost(this.ch, 'closeAd', { type: BANNER_BOX });
  }

  override showBoxPortalAd(): void {
    tryHost(this.ch, 'displayAd', { type: PORTAL_BOX, upid: this.boxPortalAdId });
  }

  override hideBoxPortalAd(): void {
    tryHost(this.ch, 'closeAd', { type: PORTAL_BOX });
  }

  // Messages and the desktop icon

  override showToast(message: string): void {
    tryHost(this.ch, 'showToast', { message });
  }

  override hasShortcutInstalled(answer?: Answer): void {
    askFor(this.shortcut, 'hasInstalled', wholeReply, answer);
  }

  override installShortcut(answer?: YesNo): void {
    tryHost(this.shortcut, 'install', {}, answer);
  }

  private get shortcut(): object | null {
    return call<object>(this.ch, 'getShortcut') ?? null;
  }
}
