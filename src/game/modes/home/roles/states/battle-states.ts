import { clock, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import { MyS3D } from '../../../../shared/my-s3d';
import { BLOW_SOUNDS } from '../../../blow';
import type { RoleMain } from '../role-main';

// The rounds of the battle at the finish, the same for both sides. Times are wall-clock milliseconds.

/** First and last sound of a shot. */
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
    // Between two blows nobody takes a step.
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

/** From the start of the movement to the blow or shot. */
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
    // The player's shooters have aimed when they chose their target: who walks on may escape them.
    if (role.opponent?.inPlay && (role.isNear || role.team_id !== 0)) role.aim();
    if (role.isNear) role.playAtkEffect();
    else role.fire();
    role.goFinishAttack();
    playOneOf(role.isNear ? BLOW_SOUNDS : SHOTS);
  }
}

/** A blow hurts now, a shot when the bullet arrives. */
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

/** The target may walk on, and comrades may push. */
function faceTarget(role: RoleMain): void {
  if (role.opponent?.inPlay) role.rotateToPos(role.opponent.role.transform.position);
}
