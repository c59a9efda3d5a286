import type { Collider } from '../../../../collision';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { GameData } from '../../../shared/game-data';
import { changeEnemyMat } from '../../../shared/soldier-looks';
import { nearest } from '../../motion/movement';
import { fellsEnemies } from './contacts';
import { RoleMain } from './role-main';
import { RoleScript } from './role-script';
import { FSMEnemyDead } from './states/enemy-dead';
import { enemyStrength } from './strength';

/** Type of the enemies at the finish, who fight. Those on the track are of type 0 and only stand in the way. */
export const FINISH_ENEMY = 1;

const soldier = (node: Node3D): RoleScript | null => {
  const role = node.getComponent(RoleScript);
  return role?.inPlay ? role : null;
};

/** An enemy, on the track or at the finish. */
export class EnemyScript extends RoleMain {
  override speed = 2;
  /** 0 on the track, 1 at the finish. */
  type = 0;
  protected override readonly layer = 'Enemy';

  override onEnable(): void {
    super.onEnable();
    W.Tag.set(this.owner, 'Untagged');
  }

  /** Sets the strength of an enemy at the finish. Enemies on the track keep the default strength. */
  init(row: RoleTemp, type: number): void {
    const { hp, pow } = enemyStrength(row, W.ICache.getGrade());
    this.team_id = 1;
    this.type = type;
    this.roleTemp = row;
    this.max_hp = hp;
    this.now_hp = hp;
    this.pow = pow;
  }

  override onTriggerEnter({ owner }: Collider): void {
    if (!GameData.game_start || GameData.pasue || GameData.isFinish) return;
    if (fellsEnemies(owner.name)) this.goDead();
  }

  /** Finds the nearest soldier on the merge board. */
  override findOpponent(): RoleScript | null {
    return nearest(
      this.role.transform.position,
      (W.Tag.Fs('cell_in_dock') ?? []) as Iterable<Node3D>,
      soldier,
    );
  }

  protected override wearSide(): void {
    changeEnemyMat(this.role);
  }

  override goDead(): void {
    this.enter(FSMEnemyDead.instance);
  }
  override isDead(): boolean {
    return this.mStateMachine.isInState(FSMEnemyDead.instance);
  }
}
