import type { Button } from './in-page';

/** What a button offers. The labels named here are inside the button or next to it. */
export interface Offer {
  /** Name of the label with the money that the player gets. */
  gets?: string;
  /** Name of the label with the price. */
  pays?: string;
  /** What the player gets apart from money. */
  brings?: 'items' | 'soldiers';
  /** Set if the label shows the amount only after the press: the delay in milliseconds. */
  after?: number;
  /**
   * True if the screen pays its reward only once, whichever of its buttons is pressed. Part of the reward may already
   * have been saved for the player when the screen opened.
   */
  once?: boolean;
}

const RESULT: Record<string, Offer> = {
  btn_get: { gets: 'lb_gold', once: true },
  btn_double: { gets: 'lb_video_gold', once: true },
};
const BOX: Offer = { gets: 'lab_value', after: 0 };
/**
 * A spin of the wheel takes at least 4 seconds. The label with the previous prize disappears within 3 seconds of the
 * press, so a label that is visible after that shows the new prize.
 */
const SPIN: Offer = { gets: 'amount', after: 3000 };
/** Button that only opens a screen with further offers. */
const DOOR: Offer = {};

/** Offers by screen and button name. No other button may change the player's money or items. */
export const OFFERS: Record<string, Record<string, Offer>> = {
  'ui://Home/Main': {
    btn_add_jin: { pays: 'lab_near_price', brings: 'soldiers' },
    btn_add_yuan: { pays: 'lab_far_price', brings: 'soldiers' },
    btn_videoadd: { brings: 'soldiers' },
    btn_add_gold: DOOR,
    btn_turn: DOOR,
  },
  'ui://WarHome/Main': { btn_add_gold: DOOR },
  'ui://TowerHome/Main': { btn_add_gold: DOOR, btn_shop: DOOR },
  'ui://ResultWin/Main': RESULT,
  'ui://ResultFail/Main': RESULT,
  'ui://OpenChest/Main': {
    ...Object.fromEntries(Array.from({ length: 9 }, (_, box) => [`item${box}`, BOX])),
    // Only pays if the player closes the screen before the video ends: the new keys then open boxes at once, and no
    // label shows the prizes.
    btn_yes: { gets: 'unseen', after: 0 },
  },
  'ui://Turntable/Main': { btn_free_start: SPIN, btn_start: SPIN },
  'ui://AddGold/Main': { btn_video: { gets: 'lb_gold|lb_diamond' } },
  'ui://Shop/Main': {
    btn_diamond: { pays: 'lb_diam', brings: 'items' },
    btn_video: { brings: 'items' },
    btn_add_diamond: { gets: 'amount' },
    // The buttons of the skins have no names.
    '': DOOR,
  },
};

/** Buttons with offers on the topmost screen, grouped by name. */
export function findOffers(buttons: readonly Button[]): Button[][] {
  const top = buttons.filter(({ screen }) => screen === buttons[buttons.length - 1].screen);
  return Object.keys(OFFERS[top[0]?.screen] ?? {})
    .map((kind) => top.filter(({ name }) => name === kind))
    .filter(({ length }) => length > 0);
}
