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

// The hero can be taken only while nothing happens to him. Times are milliseconds.

const UP_SOUND = 50022;
const WIN_SOUND = 50002;
/** Until the number counts. */
const COUNT_AFTER = 400;
/** Length of a joy and of a pain, and of the rest after either and after a blow. */
const JOY = 1500;
const PAIN = 570;
const REST = 200;
const ATTACK_REST = 100;
/** From the fall and from the cheers to the result. */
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

/** After a meeting. */
export class FSMTowerRoleStandby extends Free {
  static readonly instance = new FSMTowerRoleStandby();
}

/** In the player's hand. */
export class FSMTowerRoleCarry extends Free {
  static readonly instance = new FSMTowerRoleCarry();
  protected override readonly clip = 'idle2';
}

/** Something happens to him; his number follows after a while. */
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

  /** Back to rest after so long; the last meeting of the level ends it. */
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

/** Beats an enemy and takes his number. */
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

/** Has gained something. */
export class FSMTowerRoleAdd extends Busy {
  static readonly instance = new FSMTowerRoleAdd();
  override Enter(hero: TowerRoleScript): void {
    this.begin(hero, 'up');
    clock.once(COUNT_AFTER, hero, hero.HpAnim);
    W.Sound.playSound(UP_SOUND, 1);
    this.end(hero, JOY, REST);
  }
}

/** Has lost something. */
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

/** Falls, when the blow has landed. */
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

/** Everybody and everything has been met. */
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
