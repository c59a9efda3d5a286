import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { ask, call } from '../../channel/host-calls';
import { passInterstitialGate } from '../../channel/interstitial-gate';
import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param, switches } from '../../settings/layer-state';
import { hearInstead, makeAdvert } from '../shared/adverts';
import { tryHost, type YesNo } from '../shared/host-services';
import { keepScreenOn, offer } from '../shared/operation-groups';
import { makeVideo } from '../shared/rewarded-video';
import { hearEnterOptions, readEnterOptions, showLaunchVideos } from './enter-options';
import { OppoBoxes } from './oppo-boxes';
import { NO_ADVERT, playWhenLoaded, showTemplate, TOLD, topOnScreen } from './quick-adverts';
import { vibrateNowAndThen } from './short-vibration';

const BANNER_REST = 2000;
const TEMPLATE_REST = 10_000;
const BOX_DELAY = 2000;
const HIDDEN = { ...TOLD, event: 'Hide' };

export class OppoChannel extends OppoBoxes {
  isShowToast = false;
  /** True if the last video was watched to its end. */
  isCallback = false;
  banner_time = 0;
  customAd_time = 0;
  customAds_time = [0, 0];
  show_vibrate_time = 0;
  protected override readonly nativeRest = 20_000;

  override get h(): ChannelId {
    return ChannelId.OPPO;
  }

  override init(platform: object | null): void {
    const { CustomAdsPos, ...ids } = param().Oppo;
    super.init(platform, ids, () => {
      this.getSystem();
      this.getLaunchOptions();
      hearEnterOptions(this, 'is_oppo_ad');
      if (!isWithoutAdverts()) {
        this.createBannerAd();
        this.createVideoAd();
        this.createInterstitialAd();
        clock.once(BOX_DELAY, this, () => this.createGamePortalAd());
      }
      this.onHide();
      this.reportMonitor();
      this.getEnterOptionsSync();
      this.noteStart();
    });
  }

  override post_default(): void {
    this.getSystem();
    this.getLaunchOptions();
    this.onShowAlways();
    this.createVideoAd();
    this.createNativeAd();
    this.createGamePortalAd();
    this.onHide();
    this.reportMonitor();
  }

  override createVideoAd(): void {
    if (!this.videoId) return;
    const onClose = (watched: boolean) => {
      this.isCallback = watched;
    };
    makeVideo(this, this.unit(this.videoId), { onClose });
    this.db.videoEnable = true;
  }

  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    this.isShowToast = showToast;
    this.isCallback = false;
    playWhenLoaded(this, answer, showToast ? NO_ADVERT : '');
  }

  override createBannerAd(style: object = {}, show = false): void {
    const now = clock.wallClock();
    if (now - this.banner_time < BANNER_REST) return;
    this.banner_time = now;
    this.destroyBannerAd();
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', { ...this.unit(this.refreshBanId()), style });
    if (show) super.showBannerAd();
  }

  override showBannerAd(): void {
    if (!switches().game_banner) return;
    if (this.bannerAd) super.showBannerAd();
    else this.createBannerAd({}, true);
  }

  override resetBannerAd(): void {
    this.destroyBannerAd();
    this.createBannerAd({}, true);
  }

  createInterstitialAd(): void {
    if (this.insertId) this.insertAd = makeAdvert(this.ch, 'createInsertAd', this.unit(this.insertId));
  }

  override showInterstitialAd(answer?: Answer | null, force = false, onClose?: Answer | null): void {
    if (!this.insertAd) return;
    if (!passInterstitialGate(this, force)) {
      answer?.(false);
      return;
    }
    hearInstead(this.insertAd, 'Close', () => {
      answer?.(false);
      onClose?.();
    });
    hearInstead(this.insertAd, 'Load', () => {
      answer?.(true);
      call(this.insertAd, 'show');
    });
    call(this.insertAd, 'load');
  }

  // Custom adverts, which the platform designs and draws

  override createCustomAd(
    left = 0,
    top = 0,
    slot = 0,
    extraTop = 0,
    show = true,
    answer?: Answer | null,
    skipRest = true,
  ): void {
    const id = this.customId[slot];
    const now = clock.wallClock();
    if (!this.ch || !id || (!skipRest && now - this.customAd_time < TEMPLATE_REST)) return;
    this.customAd_time = now;
    call(this.customAd, 'destroy');
    const style = { top: topOnScreen(top, extraTop), width: this.db.screenWidth };
    const options = left === 0 && top === 0 ? { posId: id } : { adUnitId: id, style };
    this.customAd = makeAdvert(this.ch, 'createCustomAd', options);
    call(this.customAd, 'onError', () => answer?.(false));
    if (show) this.showCustomAd(answer);
  }

  override showCustomAd(answer?: Answer | null, force = false, onHide?: Answer | null): void {
    if (this.customAd && passInterstitialGate(this, force))
      showTemplate(this.customAd, HIDDEN, answer, onHide);
  }

  override createCustomAds(slot = 0, style?: object, force = false, answer?: Answer | null): void {
    const id = this.customId[slot];
    if (!this.ch || !id || !passInterstitialGate(this, force)) return;
    this.customAds_time[slot] = clock.wallClock();
    call(this.customAds[slot], 'destroy');
    this.customAds[slot] = makeAdvert(this.ch, 'createCustomAd', { ...this.unit(id), style });
    call(this.customAds[slot], 'onError', () => answer?.(false));
    this.showCustomAds(slot, answer);
  }

  override showCustomAds(slot = 0, answer?: Answer | null, _force?: boolean, onHide?: Answer | null): void {
    showTemplate(this.customAds[slot] ?? null, HIDDEN, answer, onHide);
  }

  override hideCustomAds(slot = 0): void {
    call(this.customAds[slot], 'hide');
  }

  /** Reports that the native advert was seen or clicked. OPPO needs its id as received, not converted to text. */
  protected override reportNative(report: 'reportAdShow' | 'reportAdClick'): void {
    if (this.adContent) call(this.nativeAd, report, { adId: this.adContent.adId });
  }

  // Launch options, the desktop icon and other services of the platform

  override getEnterOptionsSync(): void {
    readEnterOptions(this, 'is_oppo_ad');
  }

  showLaunchVideo(): void {
    showLaunchVideos(this, 'is_oppo_ad');
  }

  override installShortcut(answer?: YesNo): void {
    const fail = ({ data }: { data?: string } = {}) => {
      if (data === 'refused, platform limit.') this.showToast('添加桌面失败，请稍后再试');
      answer?.(false);
    };
    const success = (installed: unknown) => {
      if (installed === false) ask(this.ch, 'installShortcut', { success: () => answer?.(true), fail });
    };
    ask(this.ch, 'hasShortcutInstalled', { success });
  }

  override vibrateShort(type = 'light'): void {
    vibrateNowAndThen(this, { type: type === 'light' ? 'medium' : type });
  }

  reportMonitor(): void {
    call(this.ch, 'reportMonitor', 'game_scene', 0);
  }

  setEnableDebug(enableDebug = true): void {
    tryHost(this.ch, 'setEnableDebug', { enableDebug });
  }

  gotoOther(_name?: string, pkgName?: string, path?: string, answer?: YesNo): void {
    tryHost(this.ch, 'navigateToMiniGame', { pkgName, path }, answer);
  }
}

offer(OppoChannel, keepScreenOn);
