import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import { BaseState } from '../../../shared/base-state';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { ENEMY_TEAM, rolesOf } from '../../../shared/teams';
import { tellBlow } from '../../blow';
import { FADE } from '../../motion/figure-motion';
import { winLevel } from '../../result/won-level';
import { CLOSE_UP } from '../scene/cameras';
import type { TowerRoleScript } from './tower-role-script';

// States of the hero. The player can drag him only in those based on `Free`. Times are in milliseconds.

const UP_SOUND = 50022;
const WIN_SOUND = 50002;
/** Delay from a gain or a loss until the hero's number starts to change. */
const COUNT_AFTER = 400;
/**
 * In this order: length of the animation for a gain, and for a loss; pause after either of them, and after an attack.
 */
const JOY = 1500;
const PAIN = 570;
const REST = 200;
const ATTACK_REST = 100;
/**
 * Time until the result screen opens: after the hero's death, and after his victory. `CLOSE_UP_TIME` is the length of
 * the blend to the close-up camera, in seconds.
 */
const FAIL = 1000;
const WIN = 1500;
const CLOSE_UP_TIME = 0.5;

abstract class Free extends BaseState<TowerRoleScript> {
  protected readonly clip: string = 'idle';
  override Enter(hero: TowerRoleScript): void {
    GameData.istouch = true;
    hero.playAnim(this.clip);
  }
}

export class FSMTowerRoleIdle extends Free {
  static readonly instance = new FSMTowerRoleIdle();
}

/** The hero waits for the player after an encounter. */
export class FSMTowerRoleStandby extends Free {
  static readonly instance = new FSMTowerRoleStandby();
}

/** The player is dragging the hero. */
export class FSMTowerRoleCarry extends Free {
  static readonly instance = new FSMTowerRoleCarry();
  protected override readonly clip = 'idle2';
}

/**
 * Base class of the states during an encounter, in which the hero can't be dragged. The number above him changes only
 * after a delay.
 */
abstract class Busy extends BaseState<TowerRoleScript> {
  override Execute(hero: TowerRoleScript): void {
    if (clock.wallClock() - hero.add_time0 >= hero.add_time) hero.refreshGateNumber();
  }

  protected begin(hero: TowerRoleScript, clip: string, countAfter = COUNT_AFTER): void {
    GameData.istouch = false;
    hero.add_time = countAfter;
    hero.add_time0 = clock.wallClock();
    hero.playAnim(clip);
  }

  /**
   * Ends the encounter: the hero is idle after `after` milliseconds. Another `rest` milliseconds later he wins the
   * level, or waits for the player if any room still has an occupant.
   */
  protected end(hero: TowerRoleScript, after: number, rest: number): void {
    clock.once(after, hero, () => {
      hero.refreshGateNumber();
      hero.playAnim('idle', FADE);
      clock.once(rest, hero, () => {
        if (rolesOf(ENEMY_TEAM).length === 0) hero.goWin();
        else hero.goStandby();
      });
    });
  }
}

/** The hero beats an enemy, whose number is added to his. */
export class FSMTowerRoleAttack extends Busy {
  static readonly instance = new FSMTowerRoleAttack();
  override Enter(hero: TowerRoleScript): void {
    const { ready_time, atk_time } = hero.role_temp;
    const enemy = hero.enemy_sc;
    this.begin(hero, 'attack', ready_time);
    hero.now_hp = hero.hp;
    hero.hp += enemy?.hp ?? 0;
    clock.once(ready_time, hero, () => {
      hero.HpAnim();
      tellBlow();
      if (!enemy) return;
      hero.playAtkEffect(enemy.owner.transform.position);
      enemy.goDead();
    });
    this.end(hero, ready_time + atk_time - ATTACK_REST, ATTACK_REST);
  }
}

/** Shows that the hero's number grows. */
export class FSMTowerRoleAdd extends Busy {
  static readonly instance = new FSMTowerRoleAdd();
  override Enter(hero: TowerRoleScript): void {
    this.begin(hero, 'up');
    clock.once(COUNT_AFTER, hero, hero.HpAnim);
    W.Sound.playSound(UP_SOUND, 1);
    this.end(hero, JOY, REST);
  }
}

/** Shows that the hero's number falls. */
export class FSMTowerRoleHurt extends Busy {
  static readonly instance = new FSMTowerRoleHurt();
  override Enter(hero: TowerRoleScript): void {
    this.begin(hero, 'hit');
    clock.once(COUNT_AFTER, hero, hero.HpAnim);
    hero.playAtkEffect(hero.role.transform.position);
    hero.playVoice();
    this.end(hero, PAIN, REST);
  }
}

/** The hero dies as soon as the enemy's hit lands. */
export class FSMTowerRoleDead extends Busy {
  static readonly instance = new FSMTowerRoleDead();
  override Enter(hero: TowerRoleScript): void {
    this.begin(hero, 'idle');
    clock.once(COUNT_AFTER, hero, hero.HpAnim);
    clock.once(hero.blow_time, hero, () => {
      hero.playAnim('dead');
      hero.playVoice();
      hero.playAtkEffect(hero.role.transform.position);
    });
    clock.once(FAIL, hero, () => MyS3D.tower?.screen?.openFailUI());
  }
  override Execute(hero: TowerRoleScript): void {
    super.Execute(hero);
    if (hero.now_hp <= 0) hero.tex_num.active = false;
  }
}

/** The hero wins the level, since he has met all occupants of the rooms. */
export class FSMTowerRoleWin extends BaseState<TowerRoleScript> {
  static readonly instance = new FSMTowerRoleWin();
  override Enter(hero: TowerRoleScript): void {
    winLevel('tower');
    MyS3D.tower?.showVrturCamera(CLOSE_UP, CLOSE_UP_TIME);
    W.Sound.playSound(WIN_SOUND, 1);
    hero.playAnim('win');
    clock.once(WIN, hero, () => MyS3D.tower?.screen?.openWinUI());
  }
}
