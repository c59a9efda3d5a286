import { STAGE_WIDTH } from '../../../display';
import { clock } from '../../../engine';
import { call, run } from '../../channel/host-calls';
import { SwitchManager } from '../../pacing/switch-manager';
import { canvasSize } from '../../settings/screen';
import { makeAdvert } from '../shared/adverts';
import type { YesNo } from '../shared/host-services';
import { NO_ADVERT, showAndTell } from './quick-adverts';
import { QuickGameChannel } from './quick-game-channel';

/** First platform versions that can advertise other games in a banner or portal (`BOXES_FROM`) and in a drawer. */
const BOXES_FROM = 1076;
const DRAWER_FROM = 1090;
/** Distance from the top of the screen to the drawer that advertises other games, in stage units. */
const DRAWER_TOP = 840;

/** OPPO's boxes that advertise other games: a banner, a portal over the game, and a drawer at the side. */
export abstract class OppoBoxes extends QuickGameChannel {
  gameBannerAdId = '';
  gamePortalAdId = '';
  gameDrawerAdId = '';

  createGameBannerAd(): void {
    this.gameBannerAd = this.makeBox('createGameBannerAd', this.gameBannerAdId, BOXES_FROM);
  }

  showGameBannerAd(answer?: YesNo): void {
    if (SwitchManager.showAd()) showAndTell(this.gameBannerAd, answer);
    else answer?.(false);
  }

  hideGameBannerAd(): void {
    call(this.gameBannerAd, 'hide');
  }

  createGamePortalAd(): void {
    this.gamePortalAd = this.makeBox('createGamePortalAd', this.gamePortalAdId, BOXES_FROM);
  }

  override showGamePortalAd(): void {
    if (!this.ch) return;
    this.interstitial_time = clock.wallClock();
    const fail = () => this.showToast(NO_ADVERT);
    run(this.gamePortalAd, 'load', () => run(this.gamePortalAd, 'show', undefined, fail), fail);
  }

  hideGamePortalAd(): void {
    call(this.gamePortalAd, 'hide');
  }

  createGameDrawerAd(): void {
    const style = { top: (canvasSize().width / STAGE_WIDTH) * DRAWER_TOP };
    this.gameDrawerAd = this.makeBox('createGameDrawerAd', this.gameDrawerAdId, DRAWER_FROM, { style });
    this.hideGameDrawerAd();
  }

  showGameDrawerAd(): void {
    call(this.gameDrawerAd, 'show');
  }

  hideGameDrawerAd(): void {
    call(this.gameDrawerAd, 'hide');
  }

  private makeBox(maker: string, id: string, from: number, more: object = {}): object | null {
    const info = call<{ platformVersionCode?: number }>(this.ch, 'getSystemInfoSync');
    const isKnown = Number(info?.platformVersionCode) >= from;
    return id && isKnown ? makeAdvert(this.ch, maker, { ...this.unit(id), ...more }) : null;
  }
}
