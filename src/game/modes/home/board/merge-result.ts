import { clock } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import type { UIComponent } from '../../../../ui';
import { CacheData } from '../../../data/cache-data';
import type { RoleTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { bestLevelKey } from '../../../data/soldier-types';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import { playRoleSound } from '../../../shared/role-voices';
import type { CellScript } from './cell-script';
import { redeemCredit } from './credits';
import { Synthetic } from './synthetic';

const MERGE_SOUND = 50011;

interface UnlockScreen extends UIComponent {
  initData(row: RoleTemp): void;
}

/** Puts the soldier of the next level in the place of one whose merge is over. */
export function becomeNext(cell: CellScript): void {
  const { dock, role_temp } = cell;
  cell.MergeEffect();
  cell.dead();
  Synthetic.addCell(role_temp.rid + 1, dock.index);
  Synthetic.noteMerges();
  // A function of its own for each: two merges may end in one frame.
  clock.nextFrame(Synthetic, () => redeemCredit());
}

/** What is heard and felt of a merge, and who comes out of it. */
export function celebrateMerge(rid: number): void {
  const row = MyDramaTemp.getRoleTemp(rid);
  if (row) announce(row);
  MyS3D.g?.playShort();
  MyS3D.g?.playSound(MERGE_SOUND);
}

/** A soldier of a level never reached before has a screen, the others say something. */
function announce(row: RoleTemp): void {
  const best = bestLevelKey(row.ty);
  if (row.level <= CacheData.get(best)) {
    playRoleSound(row.muc_id);
    return;
  }
  CacheData.set(best, row.level);
  present(row);
}

/** The screen would take a soldier out of the player's hand, so it waits until that is empty. */
function present(row: RoleTemp): void {
  if (Synthetic.isHolding) {
    clock.nextFrame(Synthetic, () => present(row));
    return;
  }
  // Above another one, when merges follow each other: none is left out.
  const show = (screen: UnlockScreen) => screen.initData(row);
  FGUI.open(ScreenBinders.Unlock.UnlockUI.Path, null, show, true, () => playRoleSound(row.muc_id));
}
