import * as Ad from '../../../../ads';
import * as W from '../../../../framework';
import {
  keepSoldier,
  paySoldier,
  type SoldierKind,
  soldierOnSale,
  soldierPrice,
} from '../../../data/paid-soldiers';
import { GoldAnim } from '../../../screens/gold-anim';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import type { LevelBuild } from '../../level-build';
import { hasFreeDock, mayAddSoldier } from '../board/free-dock';
import type { CellKind, HomeMode } from '../home-mode';
import { keepWaiting } from './board-record';

const BOUGHT_SOUND = 50012;
const REFUSED_SOUND = 50000;

/** Types of the soldiers on sale, by the number of their button. */
const KINDS: Partial<Record<number, SoldierKind>> = { 1: 'near', 2: 'far' };

/** Lets the player buy a soldier (1 melee, 2 ranged), who comes to the first free dock. */
export function buySoldier(home: HomeMode, type: number): void {
  const { build } = home;
  const kind = KINDS[type];
  if (!kind || !mayAddSoldier()) return;
  payForSoldier(type, (paid) => {
    if (paid) takePaidSoldier(home, soldierOnSale(kind), 'gold', build);
  });
}

/** True if a dock is free and the player can pay, with gold or by a video. */
export const canBuySoldier = (kind: SoldierKind): boolean =>
  hasFreeDock() && (W.ICache.getGold() >= soldierPrice(kind) || Boolean(SwitchM0.is_up_video));

/**
 * Takes the price in gold. If the player has too little, `is_up_video` decides whether a video can pay instead. `done`
 * isn't called if the video isn't watched to its end.
 */
export function payForSoldier(type: number, done: (paid: boolean) => void): void {
  const bought = () => {
    W.Sound.playSound(BOUGHT_SOUND, 1);
    // Updates gold and prices on the screen, without flying coins.
    GoldAnim.showGold(null, null);
    done(true);
  };
  if (paySoldier(KINDS[type] ?? null)) bought();
  else if (SwitchM0.is_up_video) Ad.showVideoAd(bought);
  else {
    W.Sound.playSound(REFUSED_SOUND, 1);
    Ad.showToast('金币不足');
    done(false);
  }
}

/** Saves a bought soldier and puts him on the board; in a later level if this one has ended or its board is full. */
export function takePaidSoldier(home: HomeMode, rid: number, kind: CellKind, build: LevelBuild): void {
  keepSoldier(GameData.save_date_list, rid);
  if (build.over || !hasFreeDock()) keepWaiting();
  else home.onBtnAdd(rid, null, kind);
}
