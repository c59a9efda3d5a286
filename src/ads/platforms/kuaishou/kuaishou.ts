import * as W from '../../../framework';
import type { VideoAnswer } from '../../channel/channel-base';
import { ask, call } from '../../channel/host-calls';
import { passInterstitialGate } from '../../channel/interstitial-gate';
import { AdResult, ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param } from '../../settings/layer-state';
import { makeAdvert, makeHiddenBanner } from '../shared/adverts';
import { countClubVisit } from '../shared/game-club';
import { askFor, tryHost, type YesNo } from '../shared/host-services';
import {
  isInstalled,
  newBanner,
  offer,
  platformLogin,
  shortcut,
  sidebarVisit,
} from '../shared/operation-groups';
import { makeVideo, reportToKit, showVideo } from '../shared/rewarded-video';
import { shareQuery } from '../shared/shares';
import { KuaishouRecorder } from './kuaishou-recorder';

const NO_VIDEO = '暂无视频';
const UNSUPPORTED: Record<number, string> = { [-10005]: '暂不支持该功能' };
const CLUB_FAULTS = { ...UNSUPPORTED, [-100010]: '游戏圈未开通' };

interface DeviceInfo {
  platform?: string;
  screenWidth: number;
  screenHeight: number;
}

export class KuaishouChannel extends KuaishouRecorder {
  videoId = '';
  insertId = '';
  interstitial_time = 0;
  gameClub_num = 0;

  override get h(): ChannelId {
    return ChannelId.KUAI;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId } = param().Ks;
    super.init(platform, { videoId, bannerId, insertId }, () => {
      this.getSystem();
      this.getLaunchOptions();
      this.onShowAlways();
      this.onHide();
      if (!isWithoutAdverts()) {
        this.createVideoAd();
        this.createInterstitialAd();
      }
      this.noteStart();
    });
  }

  override post_default(): void {
    this.onHide();
    this.readyGo();
    this.createVideoAd();
    this.getGameRecorderManager();
  }

  /** Requests the device's screen size. Until the reply arrives, the page's own size is used. */
  override getSystem(): void {
    call(this.ch, 'getSystemInfo', {
      response: (systemInfo: DeviceInfo) => {
        const { platform, screenWidth, screenHeight } = systemInfo;
        Object.assign(this.db, { systemInfo, platform, screenWidth, screenHeight });
      },
    });
  }

  override createVideoAd(): void {
    makeVideo(this, { adUnitId: this.videoId }, { onClose: reportToKit });
  }

  override showVideoAd(answer: VideoAnswer): void {
    showVideo(this, answer, {
      alone: AdResult.onSuccess,
      missing: NO_VIDEO,
      refusal: NO_VIDEO,
      open: ({ opened, refused }) => {
        if (!ask(this.videoAd, 'show', { success: opened, fail: refused })) refused();
      },
    });
  }

  override createBannerAd(): void {
    makeHiddenBanner(this);
  }

  /** Creates an interstitial and shows it at once. */
  createInterstitialAd(): void {
    this.insertAd = makeAdvert(this.ch, 'createInterstitialAd', { adUnitId: this.insertId });
    call(this.insertAd, 'show');
  }

  override showInterstitialAd(answer?: ((shown?: boolean) => void) | null, force = false): void {
    if (!this.insertAd) answer?.();
    else if (passInterstitialGate(this, force)) call(this.insertAd, 'show');
    else answer?.(false);
  }

  getOneShareData(): W.ShareDB {
    return new W.ShareDB(0, param().TT.shareTitle);
  }

  override share(answer?: YesNo, extra: object = {}): void {
    const record = this.getOneShareData();
    const { title, img_url: imageUrl } = record;
    const card = { title, imageUrl, templateId: '', query: shareQuery(record), extra };
    tryHost(this.ch, 'shareAppMessage', card, answer);
  }

  /** Shares a card whose look the platform chooses. */
  shareAppMessage(): void {
    tryHost(this.ch, 'shareAppMessage', { templateId: '', query: shareQuery(this.getOneShareData()) });
  }

  // The methods below use the platform's lists of games, its game club and its sidebar.

  readyGo(): void {
    call(this.ch, 'readyGo');
  }

  override addCommonUse(added?: () => void): void {
    const success = () => {
      this.showToast('设为常用成功');
      added?.();
    };
    this.askPage('addCommonUse', success, UNSUPPORTED, '设为常用失败');
  }

  /** Checks whether the player marked the game as often used. `answer` gets 2 if so, 1 if not, 0 if that is unknown. */
  override checkCommonUse(answer?: (state: 0 | 1 | 2) => void): void {
    ask(this.ch, 'checkCommonUse', {
      success: ({ isCommonUse }: { isCommonUse?: boolean }) => answer?.(isCommonUse === true ? 2 : 1),
      fail: () => answer?.(0),
    });
  }

  override jumpToGameClub(arrived?: (() => void) | null, countVisits = false): void {
    const success = () => {
      if (countVisits) countClubVisit(this);
      arrived?.();
    };
    this.askPage('jumpToGameClub', success, CLUB_FAULTS, '跳转游戏圈失败');
  }

  private askPage(page: string, success: () => void, faults: Record<number, string>, other: string): void {
    const fail = (error?: { code?: number }) => this.showToast(faults[error?.code ?? 0] ?? other);
    ask(this.ch, page, { success, fail });
  }

  override checkSliderBar(answer?: (available: boolean) => void): void {
    const read = ({ available }: { available?: boolean }) => available;
    if (!askFor(this.ch, 'checkSliderBarIsAvailable', read, answer)) answer?.(false);
  }
}

offer(KuaishouChannel, newBanner, platformLogin, sidebarVisit, shortcut(isInstalled));
