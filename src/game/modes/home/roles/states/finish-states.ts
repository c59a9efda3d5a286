import { clock } from '../../../../../engine';
import * as W from '../../../../../framework';
import { CacheData } from '../../../../data/cache-data';
import { BaseState } from '../../../../shared/base-state';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { VANISHING } from '../../../motion/figure-motion';
import type { RoleScript } from '../role-script';

/** Milliseconds for the way from the finish line to a dock. */
const WALK = 1000;

export class FSMRoleFinishRun extends BaseState<RoleScript> {
  static readonly instance = new FSMRoleFinishRun();

  override Enter(soldier: RoleScript): void {
    soldier.faceAhead();
    if (soldier.isNear) soldier.playAnim('run');
    const dock = MyS3D.g?.spdock_scr?.getAFreeDock();
    if (!dock || !soldier.roleTemp) {
      leave(soldier);
      return;
    }
    dock.takeIn(soldier.role, soldier.roleTemp);
    W.DTw.Move(soldier.role, dock.pos, WALK, null, () => {
      if (soldier.mStateMachine.isInState(FSMRoleFinishRun.instance)) soldier.goFinishMerge();
    });
  }
}

/** Removes a soldier who has found no free dock, and notes that the player is owed one in a later level. */
function leave(soldier: RoleScript): void {
  const { role, body, figure } = soldier;
  CacheData.add(GameData.isup ? 'up_unused_role' : 'unused_role');
  MyS3D.g?.mArmy.removeRole(role);
  if (body) body.enabled = false;
  figure.vanish();
  clock.once(VANISHING, soldier, () => W.Mem.rec(role, { self: true, rcom: true }));
}

export class FSMRoleFinishMerge extends BaseState<RoleScript> {
  static readonly instance = new FSMRoleFinishMerge();

  override Enter(soldier: RoleScript): void {
    soldier.playAnim('idle');
  }
}
