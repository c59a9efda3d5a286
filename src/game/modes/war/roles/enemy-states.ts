import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import { BaseState } from '../../../shared/base-state';
import { MyS3D } from '../../../shared/my-s3d';
import { tellBlow } from '../../blow';
import { FADE } from '../../motion/figure-motion';
import type { WarEnemyScript } from './war-enemy-script';

/** Milliseconds from the start of the attack animation to the hit. */
const BLOW = 500;

/** The enemy waits until his model is loaded. */
export class FSMWarEnemyIdle extends BaseState<WarEnemyScript> {
  static readonly instance = new FSMWarEnemyIdle();

  override Enter(enemy: WarEnemyScript): void {
    enemy.playAnim('idle', FADE);
  }
}

/** The enemy stands and faces the hero. */
export class FSMWarEnemyStandby extends BaseState<WarEnemyScript> {
  static readonly instance = new FSMWarEnemyStandby();

  override Enter(enemy: WarEnemyScript): void {
    enemy.playAnim('idle', FADE);
  }
  override Execute(enemy: WarEnemyScript): void {
    const hero = MyS3D.game?.role;
    if (hero) enemy.rotateToPos(hero.transform.position);
  }
}

/** The enemy attacks a weaker hero who has entered his room. */
export class FSMWarEnemyAttack extends BaseState<WarEnemyScript> {
  static readonly instance = new FSMWarEnemyAttack();

  override Enter(enemy: WarEnemyScript): void {
    enemy.playAnim('attack');
    clock.once(BLOW, enemy, tellBlow);
  }
}

export class FSMWarEnemyDead extends BaseState<WarEnemyScript> {
  static readonly instance = new FSMWarEnemyDead();

  override Enter(enemy: WarEnemyScript): void {
    enemy.leave();
  }
  override Execute(enemy: WarEnemyScript): void {
    if (enemy.isGone) W.Mem.rec(enemy.role, { self: true, rcom: true });
  }
}
