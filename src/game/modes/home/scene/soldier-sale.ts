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

/** The soldiers on sale by the numbers of their buttons. */
const KINDS: Partial<Record<number, SoldierKind>> = { 1: 'near', 2: 'far' };

/** Sells a soldier (1 near, 2 far) and puts him on the first free dock. */
export function buySoldier(home: HomeMode, type: number): void {
  const { build } = home;
  const kind = KINDS[type];
  if (!kind || !mayAddSoldier()) return;
  payForSoldier(type, (paid) => {
    if (paid) takePaidSoldier(home, soldierOnSale(kind), 'gold', build);
  });
}

/** There is room for him, and the player can pay in one way or the other. */
export const canBuySoldier = (kind: SoldierKind): boolean =>
  hasFreeDock() && (W.ICache.getGold() >= soldierPrice(kind) || Boolean(SwitchM0.is_up_video));

/** With gold; when that is short with a video, where the switch allows it. A video that is not watched calls nothing. */
export function payForSoldier(type: number, done: (paid: boolean) => void): void {
  const bought = () => {
    W.Sound.playSound(BOUGHT_SOUND, 1);
    // Nothing flies: gold and prices on the screen have changed.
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

/** Saves him at once. A video may have outlasted the level or the last free dock: then he comes with the next one. */
export function takePaidSoldier(home: HomeMode, rid: number, kind: CellKind, build: LevelBuild): void {
  keepSoldier(GameData.save_date_list, rid);
  if (build.over || !hasFreeDock()) keepWaiting();
  else home.onBtnAdd(rid, null, kind);
}
