import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import { GoldAnim } from '../../../screens/gold-anim';
import { BaseState } from '../../../shared/base-state';
import { MyS3D } from '../../../shared/my-s3d';
import { figureHeight } from '../../../shared/soldier-looks';
import { tellBlow } from '../../blow';
import { VANISHING } from '../../motion/figure-motion';
import { chestScript } from '../towers/moving-pieces';
import { BLOW_TIME } from './blows';
import { Figure } from './slot-name';
import type { TowerEnenyScript } from './tower-enemy-script';
import { FIGURE_SIZE } from './tower-main-role';

/** Milliseconds from an enemy's defeat until he is removed, and of his shift away from the wall while he falls. */
const REST = 1000;
const FALL = 300;
/** Distance from the middle of a room to the inner edge of its wall. */
const WALL = 0.5;
/** Diamonds in a chest of the first kind, and in any other chest. */
const FIRST_CHEST = 100;
const CHEST = 200;

export class FSMTowerEnemyIdle extends BaseState<TowerEnenyScript> {
  static readonly instance = new FSMTowerEnemyIdle();
  override Enter(one: TowerEnenyScript): void {
    one.playAnim('idle');
  }
}

/** The enemy hits the hero, whose number is smaller or equal. */
export class FSMTowerEnemyAttack extends BaseState<TowerEnenyScript> {
  static readonly instance = new FSMTowerEnemyAttack();
  override Enter(one: TowerEnenyScript): void {
    one.playAnim('attack');
    clock.once(BLOW_TIME, one, tellBlow);
  }
}

/** The enemy is beaten, the pickup or trap has been used, or the chest has been opened. */
export class FSMTowerEnemyDead extends BaseState<TowerEnenyScript> {
  static readonly instance = new FSMTowerEnemyDead();

  override Enter(one: TowerEnenyScript): void {
    if (one.isplayer === Figure.Enemy) {
      one.playAnim('dead');
      one.dead_time0 = clock.wallClock();
      one.figure.start();
      fallInside(one);
      clock.once(REST - VANISHING, one, () => one.figure.vanish());
    }
    one.tex_num.active = false;
    one.belong_room.decEnemy(one.role);
    MyS3D.tower?.mArmy.removeRole(one.role);
    if (one.isChest) openChest(one);
  }

  /** Removes a beaten enemy after a while, and a used pickup or trap at once. An opened chest stays. */
  override Execute(one: TowerEnenyScript): void {
    const isOver = one.isplayer === Figure.Thing || clock.wallClock() - one.dead_time0 >= REST;
    if (isOver && !one.isChest) W.Mem.rec(one.role, { self: true, rcom: true });
  }
}

/** Shifts a falling enemy away from the wall, so that his head doesn't stick out of the tower. */
function fallInside({ role, model }: TowerEnenyScript): void {
  const reach = role.parent!.transform.localPositionX + figureHeight(model!) * FIGURE_SIZE;
  if (reach > WALL) W.DTw.LMove(role, { x: WALL - reach, y: 0, z: 0 }, FALL);
}

function openChest({ model }: TowerEnenyScript): void {
  const banner = MyS3D.tower?.screen?.banner_diamond ?? null;
  W.ICache.addDiamond(model!.name === 'chest1' ? FIRST_CHEST : CHEST);
  GoldAnim.showDiamond3D(model!.transform.position, banner, 1);
  model!.getComponent(chestScript)?.playEffect();
}
