import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { call, run } from '../../channel/host-calls';
import { interstitialDue, passInterstitialGate } from '../../channel/interstitial-gate';
import { type AdAnswer, AdResult, ChannelId } from '../../settings/enums';
import { flags, isWithoutAdverts, param, switches } from '../../settings/layer-state';
import { canvasSize } from '../../settings/screen';
import { hearInstead, hearOnce, makeAdvert } from '../shared/adverts';
import { askFor, tryHost, type YesNo } from '../shared/host-services';
import { LOAD_PATIENCE, VideoRequest } from '../shared/video-request';
import { HonorBoxes } from './honor-boxes';
import type { AdvertError } from './managed-adverts';

/** Milliseconds to wait before an advert is loaded again, after it was shown or has failed for the first time. */
const RELOAD = 1000;
/** Width of a native advert on landscape screens. */
const WIDE_NATIVE = 1280;
const CENTRED = 'center_horizontal|center_vertical';

export class HonorChannel extends HonorBoxes {
  videoId = '';
  insertId = '';
  nativeId: string[] = [];
  interstitial_time = 0;
  /** True if the video has failed to load since the last success. */
  private hasFailed = false;
  /** Runs the callback of the caller that is waiting for the interstitial to end. */
  private endInterstitial = (): void => {};

  override get h(): ChannelId {
    return ChannelId.HONOR;
  }

  override init(platform: object | null): void {
    const { DrawerBoxAdStyle, ...ids } = param().Honor;
    super.init(platform, ids, () => {
      this.getSystem();
      this.onShowAlways();
      if (!isWithoutAdverts()) {
        this.createVideoAd();
        this.createInterstitialAd();
        this.createNativeAd();
        this.createBannerAd();
        this.crateBoxPortalAd();
        this.createBoxBannerAd(0, 0, this.db.screenWidth, 'bottom|center_horizontal');
        this.noteStart();
      }
      this.onHide();
    });
  }

  override post_default(): void {
    this.getSystem();
    this.onShowAlways();
    this.onHide();
  }

  /** Does nothing, because the platform provides no launch options. */
  override getLaunchOptions(): void {}

  override createVideoAd(): void {
    this.destroyVideoAd();
    if (!this.videoId) return;
    this.videoAd = makeAdvert(this.ch, 'createRewardedVideoAd', { adUnitId: this.videoId });
    call(this.videoAd, 'onLoad', () => {
      this.db.videoEnable = true;
      this.hasFailed = false;
    });
    call(this.videoAd, 'onError', (error?: AdvertError) => this.videoFailed(error));
    this.manage('video', this.videoAd);
  }

  /** Loads the video again after an error: the first time soon, later only after the cooldown. */
  private videoFailed(error?: AdvertError): void {
    if (this.isVideoShowing) {
      this.videoRequest?.refused();
      return;
    }
    this.db.videoEnable = false;
    if (this.isMediaDisabled(error)) return;
    if (!this.hasFailed) this.afterVideoShowCleanup();
    this.hasFailed = true;
    this.loadLater('video');
  }

  /** Shows a video. At the end, `answer` gets true if the video earned the reward, otherwise false. */
  override showVideoAd(answer: VideoAnswer): void {
    // End a request whose video counts as lost, as it would block all later videos.
    if (this.videoRequest?.isLost) this.videoRequest.end(AdResult.onError);
    if (this.isVideoShowing) {
      answer(false);
      this.videoRequest?.holdGame();
      return;
    }
    if (!this.ch || !this.db.videoEnable) {
      // Keep an advert that is still loading: if each tap replaced it, none would ever be ready.
      if (this.videoAd) this.loadIfRested('video');
      else if (this.ch) this.createVideoAd();
      answer(!this.ch);
      return;
    }
    this.dropExpired('video');
    if (!this.videoAd) this.createVideoAd();
    const advert = this.videoAd;
    this.isVideoShowing = true;
    this.db.videoEnable = false;
    const hear = (result: AdAnswer) => {
      if (result !== AdResult.onLoad) {
        for (const event of ['Reward', 'Close']) call(advert, `off${event}`);
        this.afterVideoShowCleanup();
      }
      answer(result === AdResult.onLoad ? result : result === AdResult.onSuccess);
    };
    const request = new VideoRequest(this, hear, { opensUntold: true });
    call(advert, 'onReward', () => request.end(AdResult.onSuccess));
    call(advert, 'onClose', () => request.end(AdResult.onFail));
    run(advert, 'show', request.opened, request.refused);
  }

  afterVideoShowCleanup(): void {
    this.isVideoShowing = false;
    this.db.videoEnable = false;
    this.videoLoadTime = 0;
    clock.once(RELOAD, this, () => {
      this.videoNextLoadTime = 0;
      if (this.videoAd) this.loadIfRested('video');
      else this.createVideoAd();
    });
  }

  override createBannerAd(): void {
    const [adUnitId] = this.bannerId;
    if (!switches().game_banner || !adUnitId || this.bannerAd) return;
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', { adUnitId });
    call(this.bannerAd, 'onClose', (result: unknown) => {
      if (result === 'success') flags().bannerCloseTime = clock.wallClock();
    });
    call(this.bannerAd, 'onError', (error?: AdvertError) => {
      call(this.bannerAd, 'hide');
      if (!this.isMediaDisabled(error)) this.loadLater('banner');
    });
    this.manage('banner', this.bannerAd);
  }

  override showBannerAd(): void {
    const rest = clock.wallClock() - flags().bannerCloseTime;
    const isClosed = flags().bannerCloseTime > 0 && rest < switches().banner_interval_time;
    if (!switches().game_banner || isClosed) return;
    this.dropExpired('banner');
    this.createBannerAd();
    flags().bannerShow = true;
    super.showBannerAd();
  }

  override hideBannerAd(): void {
    flags().bannerShow = false;
    super.hideBannerAd();
  }

  // Interstitials and native adverts

  createInterstitialAd(): void {
    if (!this.insertId || this.insertAd) return;
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', { adUnitId: this.insertId });
    call(this.insertAd, 'onError', () => this.loadLater('insert'));
    this.manage('insert', this.insertAd);
  }

  /** Shows an interstitial. `goOn` runs when it is over, or at once if none can be shown. */
  override showInterstitialAd(goOn?: Answer | null, force = false): void {
    this.dropExpired('insert');
    this.createInterstitialAd();
    const advert = this.insertAd;
    if (!advert || !passInterstitialGate(this, force)) {
      goOn?.();
      return;
    }
    let isOver = false;
    const end = () => {
      if (!isOver) goOn?.();
      isOver = true;
    };
    this.endInterstitial = end;
    hearInstead(advert, 'Close', () => {
      end();
      clock.once(RELOAD, this, () => this.loadIfRested('insert'));
    });
    hearOnce(advert, 'Error', end);
    clock.once(LOAD_PATIENCE, end, end);
    this.whenLoaded('insert', advert, () => {
      clock.clearAll(end);
      if (!isOver) run(advert, 'show', undefined, end);
    });
  }

  /**
   * Destroys the interstitial and runs the callback that is waiting for its end: if the interstitial is still shown,
   * the platform fires no close event.
   */
  override destroyInsertAd(): void {
    super.destroyInsertAd();
    this.endInterstitial();
  }

  override createNativeAd(): void {
    const [adUnitId] = this.nativeId;
    if (!adUnitId || this.nativeAd) return;
    const { width, height } = canvasSize();
    const style = { left: 0, width: width > height ? WIDE_NATIVE : globalThis.innerWidth, gravity: CENTRED };
    this.nativeAd = makeAdvert(this.ch, 'createNativeAd', { adUnitId, style });
    call(this.nativeAd, 'onError', () => this.loadLater('native'));
    this.manage('native', this.nativeAd);
  }

  /** Shows a native advert. `answer` runs only if that fails. */
  override showNativeAd(answer?: YesNo): void {
    const now = clock.wallClock();
    this.dropExpired('native');
    this.createNativeAd();
    const advert = this.nativeAd;
    if (!advert || !interstitialDue(this.interstitial_time)) {
      answer?.(false);
      return;
    }
    const fail = () => answer?.(false);
    const shown = () => {
      this.interstitial_time = now;
    };
    hearOnce(advert, 'Error', fail);
    this.whenLoaded('native', advert, () => run(advert, 'show', shown, fail));
  }

  hideNativeAd(): void {
    call(this.nativeAd, 'hide');
  }

  private whenLoaded(kind: 'insert' | 'native', advert: object, show: () => void): void {
    if (this[`${kind}LoadTime`] > 0) show();
    else hearOnce(advert, 'Load', show);
  }

  // Messages, shares and the desktop icon

  override showToast(message: string, icon = 'none', duration = 1000): void {
    tryHost(this.ch, 'showToast', { message, icon, duration });
  }

  override share(): void {
    tryHost(this.ch, 'share');
  }

  override hasShortcutInstalled(answer?: YesNo): void {
    const read = ({ isInstalled }: { isInstalled?: boolean }) => isInstalled;
    if (!askFor(this.ch, 'hasShortcutInstalled', read, answer)) answer?.(false);
  }

  override installShortcut(answer?: YesNo): void {
    if (!tryHost(this.ch, 'installShortcut', {}, answer)) answer?.(false);
  }

  override exitApplication(): void {
    call(this.ch, 'exitApplication');
  }
}
