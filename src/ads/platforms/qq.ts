import * as W from '../../framework';
import type { VideoAnswer } from '../channel/channel-base';
import { ask, call } from '../channel/host-calls';
import { AdResult, BlockSlot, ChannelId } from '../settings/enums';
import { flags, isWithoutAdverts, param } from '../settings/layer-state';
import { centreBanner, hearInstead, hearOnce, makeAdvert } from './shared/adverts';
import { checkUpdate, openMiniGame, tryHost, type YesNo } from './shared/host-services';
import { OpenDataChannel } from './shared/open-data-channel';
import { offer, permissions, privacy } from './shared/operation-groups';
import { loadThenShow, makeVideo, showVideo } from './shared/rewarded-video';
import { awaitReturn, isShareTime, shareQuery } from './shared/shares';

/** Distance between the row of small adverts at the bottom and the lower edge of the screen. */
const BLOCK_MARGIN = 30;

interface Size {
  width: number;
  height: number;
}

/** QQ channel, with blocks of small adverts beside the game and a box that advertises other games. */
export class QqChannel extends OpenDataChannel {
  videoId = '';
  insertId = '';
  boxAdId = '';
  /** Ids of the advert units for the small adverts, indexed by `BlockSlot` (bottom, left, right). */
  blockAdId: string[] = [];
  share_start_time = 0;
  share_end_time = 0;

  override get h(): ChannelId {
    return ChannelId.QQ;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId, boxAdId, blockAdId } = param().QQ;
    super.init(platform, { videoId, bannerId, insertId, boxAdId, blockAdId }, () => {
      this.getSystem();
      this.getLaunchOptions();
      this.showShareMenu();
      this.onShowAlways();
      if (!isWithoutAdverts()) this.createAdverts();
      this.checkUpdate();
      this.onHide();
      this.noteStart();
    });
  }

  override post_default(): void {
    this.getSystem();
    this.getLaunchOptions();
    this.onShowAlways();
    this.checkUpdate();
    this.onHide();
  }

  checkUpdate(): void {
    checkUpdate(this);
  }

  private createAdverts(): void {
    this.createBannerAd();
    this.createVideoAd();
    this.createInterstitialAd();
    this.createAppBox();
    const { screenWidth, screenHeight } = this.db;
    const window = call<Record<string, number>>(this.ch, 'getSystemInfoSync') ?? {};
    const { windowWidth = screenWidth, windowHeight = screenHeight } = window;
    for (const slot of this.blockAdId.keys()) {
      const place = param().QQ.CustomBlockAdPos(windowWidth, windowHeight, slot);
      if (place) this.createBlockAd(place.x, place.y, place.num, slot, place.move, place.or);
    }
  }

  override createVideoAd(): void {
    const over = () => Object.assign(flags(), { isVideo: false, isForceVideo: false, showVideo: false });
    const onError = () => {
      flags().showVideo = false;
    };
    makeVideo(this, { adUnitId: this.videoId }, { onClose: over, onError });
  }

  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    if (this.videoAd) flags().showVideo = true;
    showVideo(this, answer, {
      alone: AdResult.onSuccess,
      open: loadThenShow(this.videoAd),
      refusal: showToast ? '获取视频失败' : '',
    });
  }

  override createBannerAd(): void {
    const { screenWidth: width, screenHeight } = this.db;
    const style = { top: screenHeight - 80, left: 0, width };
    const options = { adUnitId: this.refreshBanId(), adIntervals: 30, style };
    const banner = makeAdvert(this.ch, 'createBannerAd', options);
    this.bannerAd = banner;
    hearOnce(banner, 'Resize', () => centreBanner(banner, this.db));
  }

  override resetBannerAd(): void {
    this.destroyBannerAd();
    this.createBannerAd();
    this.showBannerAd();
  }

  createInterstitialAd(): void {
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', { adUnitId: this.insertId });
  }

  override showInterstitialAd(onClose?: (() => void) | null): void {
    if (onClose) hearInstead(this.insertAd, 'Close', () => onClose());
    call(this.insertAd, 'show');
  }

  override createBlockAd(
    left?: number,
    top?: number,
    size?: number,
    slot: BlockSlot = BlockSlot.Bottom,
    _offset?: number,
    orientation = 'landscape',
  ): void {
    const style = { left, top, size, orientation };
    const block = makeAdvert(this.ch, 'createBlockAd', { adUnitId: this.blockAdId[slot], style });
    this.blockAds[slot] = block;
    if (slot !== BlockSlot.Bottom) return;
    hearOnce(block, 'Resize', ({ width, height }: Size) => {
      const { screenWidth, screenHeight } = this.db;
      const placed = (block as { style?: object }).style;
      const [x, y] = [(screenWidth - width) / 2, screenHeight - height - BLOCK_MARGIN];
      if (placed) Object.assign(placed, { left: x, top: y });
    });
  }

  override showBlockAd(slot: BlockSlot = BlockSlot.Bottom): void {
    call(this.blockAds[slot], 'show');
  }

  override hideBlockAd(slot: BlockSlot = BlockSlot.Bottom): void {
    call(this.blockAds[slot], 'hide');
  }

  /** Has no effect: `blockAd` is never created, as `blockAds` is used. Kept for code outside the advert layer. */
  destroyBlockAd(): void {
    call(this.blockAd, 'destroy');
  }

  override createAppBox(): void {
    this.boxAd = makeAdvert(this.ch, 'createAppBox', { adUnitId: this.boxAdId });
    call(this.boxAd, 'load');
  }

  override showAppBox(): void {
    call(this.boxAd, 'show');
  }

  override showShareMenu(title?: string, image?: string): void {
    this.setShareAppMessage(title, image);
    tryHost(this.ch, 'showShareMenu', { withShareTicket: false });
  }

  override setShareAppMessage(title = param().QQ.shareTitle, imageUrl = param().QQ.shareImage): void {
    call(this.ch, 'onShareAppMessage', () => ({ title, imageUrl }));
  }

  getOneShareData(): W.ShareDB {
    return new W.ShareDB(0, param().QQ.shareTitle, param().QQ.shareImage);
  }

  override share(answer?: YesNo): void {
    if (!this.ch) return;
    awaitReturn(this, (away) => answer?.(isShareTime(away)));
    const record = this.getOneShareData();
    const { title, img_url: imageUrl } = record;
    tryHost(this.ch, 'shareAppMessage', { title, imageUrl, query: shareQuery(record) });
  }

  // The player's profile, and other services of the platform

  override getUserInfo(answer?: YesNo): void {
    const success = ({ rawData }: { rawData?: unknown }) => {
      this.userInfo = rawData;
      answer?.(true);
    };
    ask(this.ch, 'getUserInfo', { success, fail: () => answer?.(false) });
  }

  gotoOther(appId?: string, path?: string, answer?: YesNo): void {
    openMiniGame(this.ch, appId, path, answer);
  }

  /** Calls the platform's `addColorSign`. `answer` gets true whether or not that succeeds. */
  addColorSign(answer?: YesNo): void {
    tryHost(this.ch, 'addColorSign', {}, () => answer?.(true));
  }

  saveAppToDesktop(): void {
    tryHost(this.ch, 'saveAppToDesktop');
  }

  subscribeAppMsg(): void {
    tryHost(this.ch, 'subscribeAppMsg', { subscribe: true });
  }

  override exitApplication(): void {
    tryHost(this.ch, 'exitMiniProgram');
  }
}

offer(QqChannel, permissions('setting.shareFriendship'), privacy);
