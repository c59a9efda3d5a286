import { shuffle } from '../../../engine';
import { call, run } from '../../channel/host-calls';
import { CustomSlot } from '../../settings/enums';
import { flags, param, switches } from '../../settings/layer-state';
import type { Placement } from '../../settings/placements';
import { isNarrowScreen } from '../../settings/screen';
import { centreBanner, hearInstead, hearOnce, makeAdvert, makeAnyInterstitial } from '../shared/adverts';
import { WechatChannel } from './wechat-channel';

/** Seconds after which the platform replaces the content of a visible advert. */
const AD_INTERVALS = 30;
const DESTROYED = 'customAd has been destroyed';
/** First platform version with grid adverts. Versions are compared as text, as usual on this platform. */
const GRID_VERSION = '2.10.2';

/** Banners, interstitials and the small adverts beside the game. */
export abstract class WeixinAdverts extends WechatChannel {
  insertId: string[] = [];
  /** Ids of the advert units for custom adverts, indexed by their position on the screen (`CustomSlot`). */
  customId: string[] = [];
  gridId: string[] = [];
  banner_index = 0;

  override initBannerId(): void {
    shuffle(this.bannerId);
    this.banner_index = 0;
  }

  override createBannerAd(): void {
    const adUnitId = this.bannerId[this.banner_index];
    if (!this.ch || !adUnitId) return;
    const { screenWidth, screenHeight } = this.db;
    const style = param().Wx.BannerAdStyle(screenWidth, screenHeight);
    const banner = makeAdvert(this.ch, 'createBannerAd', {
      adUnitId,
      adIntervals: style.adIntervals,
      style,
    });
    this.bannerAd = banner;
    call(banner, 'onResize', () => centreBanner(banner, this.db));
    this.hearBanner('Error', () => this.refreshBanner());
  }

  /** Replaces a failed banner with one from the next advert unit. The last unit's banner stays even if it fails. */
  refreshBanner(): void {
    this.banner_index += 1;
    if (this.banner_index >= this.bannerId.length) return;
    super.destroyBannerAd();
    this.createBannerAd();
  }

  /** Destroys all banners but the main one, which is kept through all scenes. */
  override destroyBannerAd(): void {
    for (const banner of this.bannerAds.splice(0)) call(banner, 'destroy');
  }

  /** Empty on purpose: its job would be to show adverts that nobody sees. Kept for code outside the advert layer. */
  BrushBanner(): void {}

  refreshBannerId(): number {
    this.refreshBanId();
    return this.banIndex;
  }

  resizeBannerAdNew(): void {
    if (!this.ch || this.bannerId.length < 2) return;
    const adUnitId = this.bannerId[1 + Math.floor(Math.random() * (this.bannerId.length - 1))];
    const { screenWidth, screenHeight } = this.db;
    const style = { left: screenWidth / 2 - 150, top: screenHeight - 205, width: 300 };
    const banner = makeAdvert(this.ch, 'createBannerAd', { adUnitId, style });
    this.bannerAdt = banner;
    hearOnce(banner, 'Resize', () => centreBanner(banner, this.db, false));
  }

  resizeBannerAdShow(): void {
    call(this.bannerAdt, 'show');
  }

  resizeBannerAdHide(): void {
    call(this.bannerAdt, 'hide');
  }

  createInterstitialAd(): void {
    makeAnyInterstitial(this);
  }

  override showInterstitialAd(onClose?: (() => void) | null): void {
    if (!this.insertAd) return;
    if (onClose) hearInstead(this.insertAd, 'Close', () => onClose());
    call(this.insertAd, 'load');
    call(this.insertAd, 'show');
  }

  /**
   * Creates the custom advert of a slot at `x` and `y`, by default at the slot's position in the settings. Without any
   * position, creates none.
   */
  override createCustomAdWx(
    slot: CustomSlot = CustomSlot.Matrix,
    x?: number | null,
    y?: number | null,
    offset = 0,
    show = false,
  ): void {
    const adUnitId = this.customId[slot];
    const place = this.placeOf(slot, x, y, offset);
    if (!this.ch || !adUnitId || !place) return;
    const { left, move } = place;
    let { top } = place;
    if (isNarrowScreen()) top += move;
    if (slot === CustomSlot.Right || slot === CustomSlot.Left) top = flags().pxTodb(top);
    const style = { left, top, width: 360, fixed: false };
    const options = { adUnitId, adIntervals: AD_INTERVALS, style };
    this.customAds[slot] = makeAdvert(this.ch, 'createCustomAd', options);
    if (show) call(this.customAds[slot], 'show');
  }

  private placeOf(slot: CustomSlot, x: number | null | undefined, y: typeof x, offset: number) {
    if (typeof x === 'number' && typeof y === 'number') return { left: x, top: y, move: offset };
    const { screenWidth, screenHeight } = this.db;
    const place: Placement | undefined = param().Wx.CustomAdWxPox(screenWidth, screenHeight, slot);
    return place && { left: place.x ?? 0, top: place.y ?? 0, move: place.move ?? offset };
  }

  /** Shows the custom advert of a slot. If it has been destroyed, creates a new one for the next call. */
  override showCustomAdWx(slot: CustomSlot = CustomSlot.Matrix): void {
    const advert = this.customAds[slot];
    if (!advert) return;
    run(advert, 'show', undefined, (error) => {
      if ((error as { errMsg?: string } | undefined)?.errMsg === DESTROYED) this.createCustomAdWx(slot);
    });
  }

  override hideCustomAdsWx(slot: CustomSlot = CustomSlot.Matrix): void {
    call(this.customAds[slot], 'hide');
  }

  override hideCustomAdWx(): void {
    for (const advert of this.customAds) call(advert, 'hide');
  }

  override desCustomAdsWx(slot: CustomSlot = CustomSlot.Matrix): void {
    call(this.customAds[slot], 'destroy');
  }

  createGridAd(left = 0, top = this.db.screenHeight - 100, index = 0, gridCount = 5): void {
    const { SDKVersion = '' } = (this.db.systemInfo ?? {}) as { SDKVersion?: string };
    const adUnitId = this.gridId[index];
    if (SDKVersion < GRID_VERSION || !adUnitId) return;
    const style = { top, left, width: 100, height: 100 };
    const advert = makeAdvert(this.ch, 'createGridAd', {
      adUnitId,
      adIntervals: AD_INTERVALS,
      style,
      gridCount,
    });
    if (advert) this.gridAds.push(advert);
  }

  showGridAd(index = 0): void {
    if (switches().show_grid !== 0) call(this.gridAds[index], 'show');
  }

  hideGridAd(): void {
    for (const advert of this.gridAds) call(advert, 'hide');
  }
}
