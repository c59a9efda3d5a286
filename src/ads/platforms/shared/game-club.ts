import * as W from '../../../framework';
import { AdCache } from '../../cache/ad-cache';
import { ask, call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';
import { SAVE_KEYS } from '../../settings/save-keys';
import { makeAdvert } from './adverts';

const VISITS = 2;

interface ClubVisits {
  gameClub_num: number;
}

/** The second visit of a run is rewarded once in a player's life. The next save keeps it. */
export function countClubVisit(channel: ClubVisits): void {
  channel.gameClub_num += 1;
  if (channel.gameClub_num >= VISITS && AdCache.get(SAVE_KEYS.game_quan) === 0) {
    W.Cache.set(SAVE_KEYS.game_quan, 1);
  }
}

/** Place on the design canvas. */
export interface ButtonRect {
  left?: number;
  top?: number;
  width?: number;
  height?: number;
}

/** The platform's own button that leads to the game's club; it lies over the game. */
export class GameClub implements ClubVisits {
  gameClub_num = 0;
  private button: object | null = null;
  private onTap?: (() => void) | null;

  create(
    host: object | null,
    { left, top, width, height }: ButtonRect = {},
    image = '',
    countTaps = false,
  ): void {
    if (!host || this.button) return;
    const place = (px?: number) => (px ? flags().pxTodb(px) : 0);
    const style = { left: place(left), top: place(top), width: place(width), height: place(height) };
    this.button = makeAdvert(host, 'createGameClubButton', { type: 'image', image, style });
    call(this.button, 'onTap', () => {
      if (countTaps) countClubVisit(this);
      this.onTap?.();
    });
  }

  show(onTap?: (() => void) | null): void {
    this.onTap = onTap;
    call(this.button, 'show');
  }

  hide(): void {
    call(this.button, 'hide');
  }

  destroy(): void {
    call(this.button, 'destroy');
    this.button = null;
  }

  getData(host: object | null, answer?: (data: unknown) => void): void {
    ask(host, 'getGameClubData', { dataTypeList: [{ type: 1 }], success: (data) => answer?.(data) });
  }
}
