import type { Button } from './in-page';

/** What a button offers. Its labels stand in it or beside it. */
export interface Offer {
  /** Label of what the player gets. */
  gets?: string;
  /** Label of what he pays. */
  pays?: string;
  /** What comes with it or for it. */
  brings?: 'items' | 'soldiers';
  /** The label tells the amount only so many milliseconds after the press. */
  after?: number;
  /** All buttons of the screen pay one reward, of which the player's record may hold some already. */
  once?: boolean;
}

const RESULT: Record<string, Offer> = {
  btn_get: { gets: 'lb_gold', once: true },
  btn_double: { gets: 'lb_video_gold', once: true },
};
const BOX: Offer = { gets: 'lab_value', after: 0 };
/** It takes longer, and what the last spin has won has gone by then. */
const SPIN: Offer = { gets: 'amount', after: 3000 };
/** The way to more offers. */
const DOOR: Offer = {};

/** By screen and button. A press of any other one leaves money and items as they are. */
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
    // Keys that come after the player has left open boxes unseen.
    btn_yes: { gets: 'unseen', after: 0 },
  },
  'ui://Turntable/Main': { btn_free_start: SPIN, btn_start: SPIN },
  'ui://AddGold/Main': { btn_video: { gets: 'lb_gold|lb_diamond' } },
  'ui://Shop/Main': {
    btn_diamond: { pays: 'lb_diam', brings: 'items' },
    btn_video: { brings: 'items' },
    btn_add_diamond: { gets: 'amount' },
    // Skins on the shelf have no names.
    '': DOOR,
  },
};

/** What the topmost screen offers: the buttons of each kind. */
export function findOffers(buttons: readonly Button[]): Button[][] {
  const top = buttons.filter(({ screen }) => screen === buttons[buttons.length - 1].screen);
  return Object.keys(OFFERS[top[0]?.screen] ?? {})
    .map((kind) => top.filter(({ name }) => name === kind))
    .filter(({ length }) => length > 0);
}
