import type { Collider } from '../../../../collision';
import { Vec3 } from '../../../../engine';
import type { Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { GameData } from '../../../shared/game-data';
import { changePlayerMat } from '../../../shared/soldier-looks';
import { ENEMY_TEAM, rolesOf } from '../../../shared/teams';
import { nearest } from '../../motion/movement';
import type { PlayerComp } from '../crowd/player-comp';
import { RoleMoveCtrl } from '../crowd/role-move-ctrl';
import type { CellKind } from '../home-mode';
import { contactOf } from './contacts';
import { EnemyScript, FINISH_ENEMY } from './enemy-script';
import { RoleMain } from './role-main';
import { FSMRoleFinishMerge, FSMRoleFinishRun } from './states/finish-states';
import { FSMRoleDead } from './states/role-dead';
import { FSMRoleStandby, FSMRoleWalk, FSMRoleWin } from './states/track-states';
import { soldierStrength } from './strength';
import { Touchable } from './touchable';

const finishEnemy = (node: Node3D): EnemyScript | null => {
  const enemy = node.getComponent(EnemyScript);
  return enemy?.type === FINISH_ENEMY && enemy.inPlay ? enemy : null;
};

/** A soldier of the player: in the crowd, on the merge board, in the battle. */
export class RoleScript extends RoleMain {
  override speed = 7;
  /** True if the soldier was created on the merge board, not on the track. */
  isFinishIdle = false;
  /** Not read by the game. Despite its name, true for the second soldier of a crowd, not for the first. */
  is_head = false;
  /** The enemies at the finish. */
  enemy_list: readonly Node3D[] = [];
  /** The crowd to which the soldier belongs. */
  mHACoreScript: PlayerComp | null = null;
  /** Turns the figure to face down the track. */
  readonly move_ctrl = new RoleMoveCtrl();
  protected override readonly layer = 'Cell';

  override onEnable(): void {
    super.onEnable();
    if (this.model) this.move_ctrl.init(this.model, true, RoleMoveCtrl.MODE_V_NOW_F_SLOW);
  }
  override onDisable(): void {
    super.onDisable();
    this.faceAhead();
  }

  initValue(crowd: PlayerComp | null, row: RoleTemp, fromBoard = false, kind: CellKind = 'nul'): void {
    const { hp, pow } = soldierStrength(row, kind);
    this.max_hp = hp;
    this.now_hp = hp;
    this.pow = pow;
    this.roleTemp = row;
    this.mHACoreScript = crowd;
    this.isFinishIdle = fromBoard;
    this.setEnemyList(rolesOf(ENEMY_TEAM));
    if (fromBoard || crowd?.isFinish()) this.goFinishMerge();
    else if (crowd?.isRun()) this.goRuning();
    else this.goStandby();
  }

  /** Stores the list itself, not a copy, so that it always has the current enemies. */
  setEnemyList(list: readonly Node3D[]): void {
    this.enemy_list = list;
  }

  override onUpdate(): void {
    if (!GameData.pasue && !GameData.game_merge) {
      this.move_ctrl.onUpdate();
      if (this.mHACoreScript)
        this.figure.lean(this.mHACoreScript.sway.speed, this.role.transform.localPosition.z);
    }
    super.onUpdate();
  }

  override onTriggerEnter(collider: Collider): void {
    const node = collider.owner;
    if (!GameData.game_start || GameData.pasue || this.isDead()) return;
    switch (contactOf(node.name)) {
      case 'shooter':
        if (!GameData.isFinish) this.goDead();
        break;
      case 'finish':
        collider.enabled = false;
        this.mHACoreScript?.goFinish();
        break;
      case 'deadly':
        this.goDead();
        break;
      default:
        node.getComponent(Touchable)?.onTouch(this);
    }
  }

  /** Finds the nearest enemy at the finish. */
  override findOpponent(): EnemyScript | null {
    return nearest(this.role.transform.position, this.enemy_list, finishEnemy);
  }

  protected override wearSide(): void {
    changePlayerMat(this.role);
  }

  faceAhead(): void {
    this.figure.rest();
    if (this.model) this.model.transform.localRotationEuler = Vec3.Z;
  }

  goStandby(): void {
    this.enter(FSMRoleStandby.instance);
  }
  goRuning(): void {
    this.enter(FSMRoleWalk.instance);
  }
  goWin(): void {
    this.enter(FSMRoleWin.instance);
  }
  override goDead(): void {
    this.enter(FSMRoleDead.instance);
  }
  override isDead(): boolean {
    return this.mStateMachine.isInState(FSMRoleDead.instance);
  }
  /** Runs from the finish line to a dock. */
  goFinishRun(): void {
    this.enter(FSMRoleFinishRun.instance);
  }
  /** Waits on the merge board for the battle. */
  goFinishMerge(): void {
    this.enter(FSMRoleFinishMerge.instance);
  }
  isFinishMerge(): boolean {
    return this.mStateMachine.isInState(FSMRoleFinishMerge.instance);
  }
}
