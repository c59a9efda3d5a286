import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import { MyS3D } from '../../../../shared/my-s3d';
import type { RoleMain } from '../role-main';
import { fall, isOver } from './falling';

export class FSMEnemyDead extends BaseState<RoleMain> {
  static readonly instance = new FSMEnemyDead();

  override Enter(enemy: RoleMain): void {
    fall(enemy);
    if (enemy.body) enemy.body.enabled = false;
  }

  override Execute(enemy: RoleMain): void {
    if (!isOver(enemy)) return;
    const { role, decisive } = enemy;
    W.Mem.rec(role, { self: true, rcom: true });
    if (decisive) MyS3D.g?.finish_sc?.celebrate();
  }
}
