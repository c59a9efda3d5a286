import * as W from '../../../../framework';
import { GameData } from '../../../shared/game-data';
import type { CellScript } from './cell-script';

/** From now on the two belong to a merge: nobody can pick or meet them. The attack waits. */
export function claim(a: CellScript, b: CellScript): void {
  a.claimed = true;
  b.claimed = true;
  GameData.isMerge = true;
  // Loaded by the time the two have met: the next soldier must not keep the player waiting.
  W.LM.C(b.role_temp.rid + 1, null, () => {});
}

/** Both swing apart and together; the first one vanishes, the second becomes the next level. */
export function join(goes: CellScript, stays: CellScript): void {
  goes.owner.transform.position = stays.owner.transform.position;
  goes.stateMergeTween(true);
  stays.stateMergeTween(false);
}
