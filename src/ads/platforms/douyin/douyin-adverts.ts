import { STAGE_WIDTH } from '../../../display';
import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import { call } from '../../channel/host-calls';
import { passInterstitialGate } from '../../channel/interstitial-gate';
import { flags, switches } from '../../settings/layer-state';
import { canvasSize, isNarrowScreen } from '../../settings/screen';
import { hearInstead, makeAdvert } from '../shared/adverts';
import { OpenDataChannel } from '../shared/open-data-channel';
import { loadThenShow, makeVideo, reportToKit, reportWatched, showOrReload } from '../shared/rewarded-video';

const BANNER_SPACE = 10_000;
const BANNER_WIDTH = 128;

/** Style that hides the text and background of a picture button. */
const BARE_BUTTON = {
  lineHeight: 0,
  backgroundColor: '#00000000',
  textColor: '#00000000',
  textAlign: 'center',
  fontSize: 16,
  borderRadius: 4,
  borderWidth: 1,
  borderColor: '#00000000',
};

/** Douyin's adverts: videos, a small banner (on tall screens only), and interstitials, each created when shown. */
export abstract class DouyinAdverts extends OpenDataChannel {
  videoId = '';
  insertId = '';
  interstitial_time = 0;
  banner_time = 0;
  btnMoreGame: object | null = null;

  override createVideoAd(): void {
    const onClose = (watched: boolean) => {
      if (watched) reportWatched(this);
      reportToKit(watched);
      const { openId } = flags();
      if (watched && openId) call(this.ch, 'uploadUserEvent', openId, 1);
    };
    makeVideo(this, { adUnitId: this.videoId }, { loads: true, onClose });
  }

  override showVideoAd(answer: VideoAnswer, showToast?: boolean, onShown?: (() => void) | null): void {
    showOrReload(this, answer, showToast, onShown);
  }

  /** Creates a banner, unless the current one is less than `BANNER_SPACE` ms old. `ready` runs in both cases. */
  override createBannerAd(ready?: () => void): void {
    const adUnitId = this.refreshBanId();
    if (!adUnitId) return;
    const now = clock.wallClock();
    if (this.bannerAd && now - this.banner_time < BANNER_SPACE) {
      ready?.();
      return;
    }
    this.destroyBannerAd();
    this.banner_time = now;
    const { screenWidth, screenHeight } = this.db;
    const style = { left: (screenWidth - BANNER_WIDTH) / 2, width: BANNER_WIDTH, top: screenHeight - 72 };
    this.bannerAd = makeAdvert(this.ch, 'createBannerAd', { adUnitId, adIntervals: 30, style });
    call(this.bannerAd, 'onLoad', () => ready?.());
    this.hideBannerAd();
  }

  override showBannerAd(): void {
    if (switches().game_banner !== 0 && flags().isX()) super.showBannerAd();
  }

  createInterstitialAd(): void {
    call(this.insertAd, 'destroy');
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', { adUnitId: this.insertId });
  }

  override showInterstitialAd(
    onClose?: ((shown: boolean) => void) | null,
    force = false,
    afterClose?: (() => void) | null,
    onShown?: () => void,
  ): void {
    if (this.ch && !this.insertId) return;
    if (!this.ch || !passInterstitialGate(this, force)) {
      onClose?.(false);
      return;
    }
    this.createInterstitialAd();
    if (onClose) {
      hearInstead(this.insertAd, 'Close', () => {
        onClose(false);
        afterClose?.();
      });
    }
    loadThenShow(this.insertAd)({ opened: () => onShown?.() });
  }

  /** Creates a picture button at the left edge that leads to other games. Sizes are in stage units. */
  createBtnMoreGame(image: string, width: number, height: number): void {
    // `pxTodb` can't convert the stage units here, as it scales by the screen's height in landscape orientation.
    const scale = canvasSize().width / STAGE_WIDTH / globalThis.devicePixelRatio;
    const place = (px: number) => px * scale;
    const top = place(isNarrowScreen() ? 550 : 450);
    const style = { left: 0, top, width: place(width), height: place(height), ...BARE_BUTTON };
    const options = { type: 'image', image, style, appLaunchOptions: [], onNavigateToMiniGame() {} };
    this.btnMoreGame = makeAdvert(this.ch, 'createMoreGamesButton', options);
  }

  showBtnMoreGame(): void {
    call(this.btnMoreGame, 'show');
  }

  hideBtnMoreGame(): void {
    call(this.btnMoreGame, 'hide');
  }
}
