import { clock } from '../../../engine';
import * as W from '../../../framework';
import { ask, call } from '../../channel/host-calls';
import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, layerState, param } from '../../settings/layer-state';
import { checkUpdate, tryHost, type YesNo } from '../shared/host-services';
import {
  doesExist,
  keepScreenOn,
  newBanner,
  offer,
  platformLogin,
  shortcut,
  sidebar,
  systemListeners,
} from '../shared/operation-groups';
import { shareQuery } from '../shared/shares';
import { DouyinRecorder } from './douyin-recorder';

const SIDEBAR_VISIT = 7001;

/** Douyin channel, on which the game records itself and players can share the recording. */
export class DouyinChannel extends DouyinRecorder {
  override get h(): ChannelId {
    return ChannelId.ZJ;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId } = param().TT;
    super.init(platform, { videoId, bannerId, insertId }, () =>
      this.start(() => {
        if (isWithoutAdverts()) return;
        this.createBannerAd();
        this.createVideoAd();
      }),
    );
  }

  override post_default(): void {
    this.start(() => this.createVideoAd());
  }

  private start(makeAdverts: () => void): void {
    this.showFavoriteGuide();
    this.getSystem();
    this.getLaunchOptions();
    this.onShowAlways();
    makeAdverts();
    this.getGameRecorderManager();
    this.checkUpdate();
    this.onHide();
    this.noteStart();
  }

  checkUpdate(): void {
    checkUpdate(this);
  }

  showFavoriteGuide(): void {
    tryHost(this.ch, 'showFavoriteGuide', {
      type: 'bar',
      content: '一键添加到我的小程序',
      position: 'bottom',
    });
  }

  override share(answer?: YesNo, channel = 'article', extra: object = {}): void {
    if (!this.ch) {
      answer?.(true);
      return;
    }
    const { shareID, shareTitle: title } = param().TT;
    const record = new W.ShareDB(0, title);
    const card = { title, imageUrl: record.img_url };
    const content = { query: shareQuery(record), extra };
    if (channel !== 'article') {
      tryHost(this.ch, 'shareAppMessage', { channel, ...card, templateId: '', ...content }, answer);
    } else {
      const shown = shareID ? { templateId: shareID } : card;
      tryHost(this.ch, 'shareAppMessage', { ...shown, ...content }, answer);
    }
  }

  // The platform's list of games, its feed and its rankings

  override showMoreGamesModal(): void {
    tryHost(this.ch, 'showMoreGamesModal', { appLaunchOptions: [] });
  }

  override requestFeedSubscribe(contentIDs?: string[], scene?: number): void {
    tryHost(this.ch, 'requestFeedSubscribe', { type: 'play', scene, contentIDs });
  }

  /** Allows the platform to show the game in its feed from now on. */
  override storeFeedData(contentID?: string, scene?: number): void {
    tryHost(this.ch, 'storeFeedData', {
      scene,
      contentID,
      leftValue: 'timeStampMs',
      operator: '>=',
      rightValue: String(clock.wallClock()),
      status: 1,
      extra: 'extra',
    });
  }

  override setImRankData(value?: unknown): void {
    tryHost(this.ch, 'setImRankData', { dataType: 0, value: String(value), priority: 0, extra: 'extra' });
  }

  override getImRankList(onMissing?: () => void, suffix?: string, rankTitle?: string): void {
    const ranking = { relationType: 'default', dataType: 0, rankType: 'all', suffix, rankTitle };
    if (this.ch && !tryHost(this.ch, 'getImRankList', ranking)) onMissing?.();
  }

  // The player's profile, subscriptions and reports

  /** Reads the player's profile. `answer` gets false if that fails, but also if the profile was read before. */
  override getUserInfo(answer?: YesNo, afterFail?: () => void): void {
    if (this.userInfo) {
      answer?.(false);
      return;
    }
    ask(this.ch, 'getUserInfo', {
      success: ({ rawData }: { rawData?: unknown }) => {
        this.userInfo = rawData;
        answer?.(true);
      },
      fail: () => {
        answer?.(false);
        afterFail?.();
      },
    });
  }

  override requestSubscribeMessage(tmplIds?: string[]): void {
    tryHost(this.ch, 'requestSubscribeMessage', { tmplIds });
  }

  override reportAnalytics(name?: string, data?: unknown): void {
    if (layerState.show_dy_report) call(this.ch, 'reportAnalytics', name, data);
  }

  setUserGroup(): void {
    tryHost(this.ch, 'setUserGroup', { groupId: 'score_ball' });
  }

  getVideoInfo(): void {
    tryHost(this.ch, 'request', { url: param().TT.videoInfoUrl, method: 'POST' });
  }

  override getRealtimeLogManager(options: object = { syncToConsole: false }): object | null {
    return call<object>(this.ch, 'getRealtimeLogManager', options) ?? null;
  }

  protected override cloudRecord(ttgame: object): object {
    return { ttgame, progress: 10 };
  }
}

offer(
  DouyinChannel,
  newBanner,
  platformLogin,
  keepScreenOn,
  systemListeners,
  sidebar(SIDEBAR_VISIT),
  shortcut(doesExist),
);
