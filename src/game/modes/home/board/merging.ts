import * as W from '../../../../framework';
import { GameData } from '../../../shared/game-data';
import type { CellScript } from './cell-script';

/** Reserves two soldiers for a merge: they can't be picked up or dropped on any more, and the attack has to wait. */
export function claim(a: CellScript, b: CellScript): void {
  a.claimed = true;
  b.claimed = true;
  GameData.isMerge = true;
  // Loads the model of the next merge level while the two soldiers move together.
  W.LM.C(b.role_temp.rid + 1, null, () => {});
}

/**
 * Merges two soldiers: they swing apart and together, then `goes` vanishes and `stays` reaches the next merge level.
 */
export function join(goes: CellScript, stays: CellScript): void {
  goes.owner.transform.position = stays.owner.transform.position;
  goes.stateMergeTween(true);
  stays.stateMergeTween(false);
}
