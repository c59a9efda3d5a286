import { AdCache } from '../../cache/ad-cache';
import { ask, call, has, run } from '../../channel/host-calls';
import { ServerFacade } from '../../server/server-facade';
import { ChannelId } from '../../settings/enums';
import { flags, isWithoutAdverts, layerState, param } from '../../settings/layer-state';
import { SAVE_KEYS } from '../../settings/save-keys';
import { muteForVideo } from '../../settings/sound-mutes';
import { gameClub } from '../shared/game-club';
import { openMiniGame, readPermission, tryHost, type YesNo } from '../shared/host-services';
import { keepScreenOn, offer, platformLogin, systemListeners } from '../shared/operation-groups';
import { reportWatched } from '../shared/rewarded-video';
import { FRIENDS } from './wechat-channel';
import { WeixinShares } from './weixin-shares';

const SUBSCRIBED = 'requestSubscribeMessage:ok';
const PROFILE = 'scope.userInfo';

/** The full WeChat channel: all kinds of adverts, shares, profile, game club and messages. */
export class WeixinChannel extends WeixinShares {
  gameClubButton: object | null = null;
  gameClubCallback: (() => void) | null = null;
  gameClub_num = 0;

  override get h(): ChannelId {
    return ChannelId.WEIXIN;
  }

  override init(platform: object | null): void {
    const { videoId, bannerId, insertId, customId, gridId } = param().Wx;
    super.init(platform, { videoId, bannerId, insertId, customId, gridId }, () => {
      if (layerState.is_wx_sw) this.ch = null;
      else this.start();
    });
  }

  private start(): void {
    this.noteStart();
    this.initVideoId();
    this.initBannerId();
    this.getSystem();
    this.getLaunchOptions();
    this.onShowAlways();
    this.onHide();
    if (isWithoutAdverts()) return;
    this.createBannerAd();
    this.createVideoAd();
    this.createInterstitialAd();
    for (const slot of this.customId.keys()) this.createCustomAdWx(slot);
  }

  override post_default(): void {
    this.getSystem();
    this.getLaunchOptions();
    this.onShowAlways();
    this.setShareAppMessage();
    this.checkUpdate();
    this.onHide();
  }

  /** Does nothing, because the platform updates the game itself. */
  checkUpdate(): void {}

  override createVideoAd(noFill?: () => void): void {
    const unit = this.videoId[this.unitIdIndex];
    if (!unit) return;
    flags().currentVideoId = unit;
    super.createVideoAd(noFill);
  }

  protected override muteGame(on: boolean): void {
    muteForVideo(on);
  }

  protected override videoWatched(): void {
    reportWatched(this);
  }

  // The player's permissions, profile and subscriptions

  override getSettingState(answer?: YesNo, scope = FRIENDS): void {
    readPermission(this.ch, scope, answer);
  }

  override getUserInfo(answer?: YesNo): void {
    const refused = () => answer?.(false);
    const read = (allowed: boolean) => (allowed ? this.readUserInfo(answer) : refused());
    readPermission(this.ch, PROFILE, read, refused);
  }

  override requestSubscribeMessage(tmplIds?: string[], answer?: YesNo): void {
    const success = ({ errMsg }: { errMsg?: string }) => {
      if (errMsg !== SUBSCRIBED) return;
      if (!AdCache.get(SAVE_KEYS.is_subscribe)) AdCache.set(SAVE_KEYS.is_subscribe, 1);
      ServerFacade.subscribeGame();
      answer?.(true);
    };
    ask(this.ch, 'requestSubscribeMessage', { tmplIds, success });
  }

  // Other pages and services of the platform

  showService(answer?: YesNo): void {
    const card = {
      showMessageCard: true,
      sendMessageTitle: '会话内消息卡片标题',
      sendMessagePath: 'img/more/bg_kuang.png',
      sendMessageImg: 'img/more/color_1.png',
    };
    tryHost(this.ch, 'openCustomerServiceConversation', card, answer);
  }

  gotoOther(_title?: string, appId?: string, path?: string, answer?: YesNo): void {
    openMiniGame(this.ch, appId, path, answer);
  }

  override navigateToMiniProgram(options?: { fail?: (error?: unknown) => void }): unknown {
    if (!has(this.ch, 'navigateToMiniProgram')) return super.navigateToMiniProgram(options);
    return call(this.ch, 'navigateToMiniProgram', options);
  }

  override showRecommend(): void {
    const { openLink: openlink } = param().Wx;
    if (!openlink) return;
    const manager = call<object>(this.ch, 'createPageManager') ?? null;
    run(manager, 'load', () => call(manager, 'show'), undefined, { openlink });
  }

  override getMiniReportManager(options?: object): object | null {
    return call<object>(this.ch, 'getMiniReportManager', options) ?? null;
  }

  override getGameLogManager(options?: object): object | null {
    return call<object>(this.ch, 'getGameLogManager', options) ?? null;
  }

  override getRealtimeLogManager(): object | null {
    return call<object>(this.ch, 'getRealtimeLogManager') ?? null;
  }
}

offer(WeixinChannel, platformLogin, gameClub, keepScreenOn, systemListeners);
