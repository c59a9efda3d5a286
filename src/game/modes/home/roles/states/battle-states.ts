import { clock, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import { MyS3D } from '../../../../shared/my-s3d';
import { BLOW_SOUNDS } from '../../../blow';
import type { RoleMain } from '../role-main';

// States of a soldier in the battle at the finish, for both sides. Times are wall-clock milliseconds.

/** Ids of the first and the last shot sound. */
const SHOTS = [50004, 50006] as const;

const playOneOf = ([first, last]: readonly [number, number]) => MyS3D.g?.playSound(W.Ran.int(last, first));

/** Looks for the nearest opponent. */
export class FSMFinishIdle extends BaseState<RoleMain> {
  static readonly instance = new FSMFinishIdle();

  override Enter(role: RoleMain): void {
    role.playAnim('idle');
    role.showHpBanner();
  }
  override Execute(role: RoleMain): void {
    role.opponent = role.findOpponent();
    if (!role.opponent) return;
    role.aim();
    if (role.isNear) role.goFinishWalk();
    else role.goFinishReady();
  }
}

export class FSMFinishWalk extends BaseState<RoleMain> {
  static readonly instance = new FSMFinishWalk();

  override Enter(role: RoleMain): void {
    // Within reach of his opponent, the soldier stands still between two attacks.
    if (!isInReach(role)) role.playAnim('run');
  }
  override Execute(role: RoleMain): void {
    if (!role.opponent?.inPlay) {
      role.goFinishStandby();
      return;
    }
    if (isInReach(role)) role.goFinishReady();
    role.moving();
  }
}

/** First part of an attack, up to the strike or shot. */
export class FSMFinishReady extends BaseState<RoleMain> {
  static readonly instance = new FSMFinishReady();

  override Enter(role: RoleMain): void {
    role.playAnim(role.isNear ? 'attack' : 'skill');
    role.ready_time = clock.wallClock();
  }
  override Execute(role: RoleMain): void {
    faceTarget(role);
    if (!role.roleTemp || clock.wallClock() - role.ready_time < role.roleTemp.ready_time) return;
    if (!role.opponent?.inPlay && !role.findOpponent()) {
      role.goFinishStandby();
      return;
    }
    // Aims at the opponent's current position. The player's ranged soldiers keep their first aim, so that a moving
    // enemy can escape the shot.
    if (role.opponent?.inPlay && (role.isNear || role.team_id !== 0)) role.aim();
    if (role.isNear) role.playAtkEffect();
    else role.fire();
    role.goFinishAttack();
    playOneOf(role.isNear ? BLOW_SOUNDS : SHOTS);
  }
}

/** Second part of an attack. A strike does its damage now, a shot when the bullet hits. */
export class FSMFinishAttack extends BaseState<RoleMain> {
  static readonly instance = new FSMFinishAttack();

  override Enter(role: RoleMain): void {
    role.attack_time = clock.wallClock();
    if (role.isNear && role.opponent?.inPlay) role.opponent.behert(role.pow);
  }
  override Execute(role: RoleMain): void {
    faceTarget(role);
    if (role.roleTemp && clock.wallClock() - role.attack_time >= role.roleTemp.atk_time)
      role.goFinishStandby();
  }
}

function isInReach({ role, opponent, atk_dis }: RoleMain): boolean {
  if (!opponent) return false;
  return Vec3.distanceSquared(role.transform.position, opponent.role.transform.position) <= atk_dis * atk_dis;
}

/** Turns the soldier towards his opponent, as both may move during the attack. */
function faceTarget(role: RoleMain): void {
  if (role.opponent?.inPlay) role.rotateToPos(role.opponent.role.transform.position);
}
