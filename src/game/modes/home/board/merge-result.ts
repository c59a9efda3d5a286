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

/** Ends a merge: removes `cell` and puts a soldier of the next merge level on his dock. */
export function becomeNext(cell: CellScript): void {
  const { dock, role_temp } = cell;
  cell.MergeEffect();
  cell.dead();
  Synthetic.addCell(role_temp.rid + 1, dock.index);
  Synthetic.noteMerges();
  // Needs a new function each time: if two merges end in one frame, the same function would run only once.
  clock.nextFrame(Synthetic, () => redeemCredit());
}

/** Plays the sound and vibration of a merge and announces the new soldier. */
export function celebrateMerge(rid: number): void {
  const row = MyDramaTemp.getRoleTemp(rid);
  if (row) announce(row);
  MyS3D.g?.playShort();
  MyS3D.g?.playSound(MERGE_SOUND);
}

/** Opens a screen if the soldier's merge level is reached for the first time; otherwise only plays his voice. */
function announce(row: RoleTemp): void {
  const best = bestLevelKey(row.ty);
  if (row.level <= CacheData.get(best)) {
    playRoleSound(row.muc_id);
    return;
  }
  CacheData.set(best, row.level);
  present(row);
}

/** Opens the screen for a new soldier, as soon as the player isn't dragging one. */
function present(row: RoleTemp): void {
  if (Synthetic.isHolding) {
    clock.nextFrame(Synthetic, () => present(row));
    return;
  }
  // Opens even if the same screen is still open from the previous merge, so that no new soldier is left out.
  const show = (screen: UnlockScreen) => screen.initData(row);
  FGUI.open(ScreenBinders.Unlock.UnlockUI.Path, null, show, true, () => playRoleSound(row.muc_id));
}
