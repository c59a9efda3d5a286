import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { ask, call, has } from '../../channel/host-calls';
import { passInterstitialGate } from '../../channel/interstitial-gate';
import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param, switches } from '../../settings/layer-state';
import { muteForVideo } from '../../settings/sound-mutes';
import { hearOnce, makeAdvert } from '../shared/adverts';
import { tryHost, type YesNo } from '../shared/host-services';
import { keepScreenOn, newBanner, offer } from '../shared/operation-groups';
import { makeVideo } from '../shared/rewarded-video';
import { hearEnterOptions, readEnterOptions, showLaunchVideos } from './enter-options';
import { COUNTED, placed, playWhenLoaded, showTemplate, TOLD } from './quick-adverts';
import { vibrateNowAndThen } from './short-vibration';
import { VivoBoxes } from './vivo-boxes';

const TEMPLATE_REST = 10_000;
const PORTAL_DELAY = 2000;
const BUSY = '广告拉取繁忙，请稍后再试';

interface Template {
  adId: unknown;
  formType?: unknown[];
}

export class VivoChannel extends VivoBoxes {
  newCustomId: string[] = [];
  /** Contents of the loaded adverts that `createCustomAds` has created, indexed by `CustomAdType`. */
  customAds_adList: (Template[] | undefined)[] = [];
  customAds_time = [0, 0];
  showNewNativeAd = true;
  show_vibrate_time = 0;
  protected override readonly nativeRest = 20_000;
  private isNativeShown = false;

  override get h(): ChannelId {
    return ChannelId.VIVO;
  }

  override init(platform: object | null): void {
    const { BoxPortalAdMarginTop, CustomAdPos, CustomAdsPos, BannerAdStyle, ...ids } = param().Vivo;
    super.init(platform, ids, () => {
      this.getSystem();
      hearEnterOptions(this, 'is_vivo_ad');
      if (!isWithoutAdverts()) {
        this.createBannerAd();
        this.createVideoAd();
        this.createBoxBannerAd();
        clock.once(PORTAL_DELAY, this, () => this.createBoxPortalAd());
      }
      this.onHide();
      this.getEnterOptionsSync();
      this.noteStart();
    });
  }

  override post_default(): void {
    this.getSystem();
    this.onShowAlways();
    this.createVideoAd();
    this.createNativeAd();
    this.onHide();
    this.noteStart();
  }

  protected override unit(id: string | undefined): Record<string, unknown> {
    return { posId: id };
  }

  override createVideoAd(): void {
    makeVideo(this, this.unit(this.videoId));
  }

  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    playWhenLoaded(this, answer, showToast ? BUSY : '', () => muteForVideo(true));
  }

  override createBannerAd(style?: object): void {
    this.destroyBannerAd();
    const { screenWidth, screenHeight } = this.db;
    const options = {
      ...this.unit(this.refreshBanId()),
      style: style ?? param().Vivo.BannerAdStyle(screenWidth, screenHeight),
    };
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', options);
    this.hideBannerAd();
  }

  override showBannerAd(): void {
    if (switches().game_banner) super.showBannerAd();
  }

  createInterstitialAd(): void {
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', this.unit(this.insertId));
    call(this.insertAd, 'show');
  }

  override showInterstitialAd(answer?: Answer | null, force = false, onClose?: Answer | null): void {
    if (!this.ch || !this.insertId) return;
    if (!passInterstitialGate(this, force)) {
      answer?.(false);
      return;
    }
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', this.unit(this.insertId));
    showTemplate(this.insertAd, TOLD, answer, onClose);
  }

  // Custom adverts, which the platform designs and draws

  override createCustomAd(
    left = 0,
    top = 0,
    slot = 0,
    extraTop = 0,
    force = true,
    answer?: Answer | null,
  ): void {
    const id = this.customId[slot];
    if (!this.ch || !id) return;
    if (!passInterstitialGate(this, force)) {
      answer?.(2);
      return;
    }
    call(this.customAd, 'destroy');
    const options = { ...this.unit(id), ...placed(left, top, extraTop) };
    this.customAd = makeAdvert(this.ch, 'createCustomAd', options);
    this.showCustomAd(answer);
  }

  override showCustomAd(answer?: Answer | null, _force?: boolean, onClose?: Answer | null): void {
    showTemplate(this.customAd, COUNTED, answer, onClose);
  }

  /** Loads a custom advert of the platform's newer kind. Its position is set only when it is shown. */
  override createCustomAds(
    slot = 0,
    _style?: unknown,
    show = false,
    answer?: Answer | null,
    skipRest = false,
  ): void {
    const id = this.newCustomId[slot];
    const now = clock.wallClock();
    const isReady = skipRest || now - (this.customAds_time[slot] ?? 0) >= TEMPLATE_REST;
    if (!id || !isReady || !this.showNewNativeAd || !has(this.ch, 'createNewNativeAd')) return;
    this.customAds_time[slot] = now;
    call(this.customAds[slot], 'destroy');
    this.customAds_adList[slot] = undefined;
    const advert = makeAdvert(this.ch, 'createNewNativeAd', this.unit(id));
    this.customAds[slot] = advert;
    hearOnce(advert, 'Load', ({ adList }: { adList?: Template[] }) => {
      this.customAds_adList[slot] = adList;
      if (show) this.showCustomAds(slot, answer);
    });
    call(advert, 'load');
  }

  override showCustomAds(slot = 0, answer?: Answer | null, force = false, onClose?: Answer | null): void {
    const [advert, content] = [this.customAds[slot], this.customAds_adList[slot]?.[0]];
    const { CustomAdsPos } = param().Vivo;
    if (!advert || !content || !CustomAdsPos || !passInterstitialGate(this, force)) return;
    const { screenWidth, screenHeight } = this.db;
    const style = CustomAdsPos(screenWidth, screenHeight, slot);
    const options = { adId: content.adId, formType: content.formType?.[0], style };
    showTemplate(advert, TOLD, answer, onClose, options);
  }

  override hideCustomAds(slot = 0): void {
    call(this.customAds[slot], 'hide');
  }

  override createNativeAd(answer?: Answer): void {
    super.createNativeAd((content) => {
      this.isNativeShown = false;
      answer?.(content);
    });
  }

  override showNativeAd(): void {
    this.isNativeShown = true;
    super.showNativeAd();
  }

  /** Reports a click. The platform counts it only after a view, so a missing view is reported first. */
  override clickNativeAd(): void {
    if (!this.isNativeShown) this.showNativeAd();
    super.clickNativeAd();
  }

  override destroyNativeAd(): void {
    super.destroyNativeAd();
    this.adContent = null;
  }

  // Launch options, the desktop icon and other services of the platform

  override getEnterOptionsSync(): void {
    readEnterOptions(this, 'is_vivo_ad');
  }

  showLaunchVideo(): void {
    showLaunchVideos(this, 'is_vivo_ad');
  }

  /** Adds a desktop icon. The platform itself checks whether there is one already. */
  override installShortcut(answer?: YesNo): void {
    tryHost(this.ch, 'installShortcut', {}, answer);
  }

  override share(answer?: YesNo): void {
    const end = (shared: boolean, message: string) => () => {
      this.showToast(message);
      answer?.(shared);
    };
    const cancel = end(false, '取消分享');
    ask(this.ch, 'share', { success: end(true, '分享成功'), fail: end(false, '分享失败'), cancel });
  }

  override showToast(message: string, icon = 'none', duration = 2000): void {
    tryHost(this.ch, 'showToast', { message, icon, duration });
  }

  override vibrateShort(): void {
    vibrateNowAndThen(this);
  }

  gotoOther(_name?: string, pkgName?: string, answer?: YesNo): void {
    tryHost(this.ch, 'navigateToMiniGame', { pkgName }, answer);
  }
}

offer(VivoChannel, newBanner, keepScreenOn);
