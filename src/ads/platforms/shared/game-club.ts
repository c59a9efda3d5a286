import * as W from '../../../framework';
import { AdCache } from '../../cache/ad-cache';
import type { ChannelBase } from '../../channel/channel-base';
import { ask, call } from '../../channel/host-calls';
import { flags } from '../../settings/layer-state';
import { SAVE_KEYS } from '../../settings/save-keys';
import { makeAdvert } from './adverts';
import type { Group } from './operation-groups';

const VISITS = 2;

interface ClubVisits {
  gameClub_num: number;
}

/**
 * Counts a visit to the game's club, a page of the platform. The second visit in a session earns a reward, once per
 * player. The reward is written to the device with the next save.
 */
export function countClubVisit(channel: ClubVisits): void {
  channel.gameClub_num += 1;
  if (channel.gameClub_num >= VISITS && AdCache.get(SAVE_KEYS.game_quan) === 0) {
    W.Cache.set(SAVE_KEYS.game_quan, 1);
  }
}

/** Position and size of the button that opens the game's club, in stage units. */
interface ButtonRect {
  left?: number;
  top?: number;
  width?: number;
  height?: number;
}

interface ClubButton extends ClubVisits {
  gameClubButton: object | null;
  gameClubCallback: (() => void) | null;
}

/** Operations for the button that opens the game's club. The platform draws this button over the game. */
export const gameClub: Group<ChannelBase & ClubButton> = {
  createGameClubButton({ left, top, width, height }: ButtonRect = {}, image = '', countTaps = false) {
    if (!this.ch || this.gameClubButton) return;
    const place = (px?: number) => (px ? flags().pxTodb(px) : 0);
    const style = { left: place(left), top: place(top), width: place(width), height: place(height) };
    this.gameClubButton = makeAdvert(this.ch, 'createGameClubButton', { type: 'image', image, style });
    call(this.gameClubButton, 'onTap', () => {
      if (countTaps) countClubVisit(this);
      this.gameClubCallback?.();
    });
  },
  showGameClubButton(onTap) {
    this.gameClubCallback = onTap ?? null;
    call(this.gameClubButton, 'show');
  },
  hideGameClubButton() {
    call(this.gameClubButton, 'hide');
  },
  destroyGameClubButton() {
    call(this.gameClubButton, 'destroy');
    this.gameClubButton = null;
  },
  getGameClubData(answer) {
    ask(this.ch, 'getGameClubData', { dataTypeList: [{ type: 1 }], success: (data) => answer?.(data) });
  },
};
