import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../../shared/teams';
import type { RoleScript } from '../role-script';
import { fall, isOver } from './falling';

export class FSMRoleDead extends BaseState<RoleScript> {
  static readonly instance = new FSMRoleDead();

  override Enter(soldier: RoleScript): void {
    fall(soldier);
    soldier.role.transform.position.cloneTo(soldier.dead_pos);
    const crowd = soldier.mHACoreScript;
    if (GameData.isFinish || !crowd) return;
    crowd.delCell(soldier.role);
    if (rolesOf(PLAYER_TEAM).length === 0) crowd.goDead();
    else crowd.refreshAllCellPosition();
  }

  override Execute(soldier: RoleScript): void {
    // Keeps the body in its place, since the crowd, its parent, runs on.
    soldier.role.transform.position = soldier.dead_pos;
    if (!isOver(soldier)) return;
    const { role, mHACoreScript: crowd, decisive } = soldier;
    W.Mem.rec(role, { self: true, rcom: true });
    if (decisive) MyS3D.g?.screen?.openFailUI();
    else if (!GameData.isFinish && crowd && crowd.getCellNum() > 0) crowd.refreshAllCellPosition();
  }
}
