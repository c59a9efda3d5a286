import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import { BaseState } from '../../../shared/base-state';
import { MyS3D } from '../../../shared/my-s3d';
import { ENEMY_TEAM, rolesOf } from '../../../shared/teams';
import { tellBlow } from '../../blow';
import { FADE } from '../../motion/figure-motion';
import { winLevel } from '../../result/won-level';
import { cross, fight } from './settlement';
import { TURN } from './war-figure';
import type { WarRoleScript } from './war-role-script';

/** Milliseconds of the run to the next room, and of the last step to its middle. */
const WALK = 900;
const STEP = 100;
/**
 * Milliseconds from the start of an attack to the hit, then from the last step to the idle animation, then until the
 * hero can move again.
 */
const HIT = 400;
const RECOVERY = 800;
const BREATH = 200;
/** Milliseconds from the hero's arrival in the room of a stronger opponent until the opponent's hit. */
const LAST_MOMENT = 500;
/** Distances by which the dying hero is thrown: out of an opponent's room, and back from a trap. */
const OUT = 2;
const BACK = 0.8;
/** Milliseconds from the hero's victory or death until the result screen opens. */
const RESULT = 1000;
const FANFARE = 50002;

/** The hero waits for the start of the level. */
export class FSMWarRoleIdle extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleIdle();

  override Enter(hero: WarRoleScript): void {
    hero.playAnim('idle');
  }
}

export class FSMWarRoleStandby extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleStandby();

  override Enter(hero: WarRoleScript): void {
    hero.playAnim('idle');
  }
  override Execute(hero: WarRoleScript): void {
    hero.rotate(hero.ry);
  }
}

/** The hero runs to the enemy, chest or trap in the next room, or to the middle of an empty room. */
export class FSMWarRoleRun extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleRun();

  override Enter(hero: WarRoleScript): void {
    hero.playAnim('run');
    partNumbers(hero);
    W.DTw.Move(hero.role, hero.enemy_pos ?? hero.end_pos, WALK, null, () => arrive(hero));
  }
  override Execute(hero: WarRoleScript): void {
    const target = (hero.enemy_script && hero.enemy_pos) ?? hero.end_pos;
    if (target) hero.rotateToPos(target, TURN);
  }
}

/**
 * Raises the number of the hero, or of the enemy or trap before him, whichever is farther from the camera: the nearer
 * number would hide it.
 */
function partNumbers(hero: WarRoleScript): void {
  const other = hero.enemy_script ?? hero.prop_script;
  if (!other) return;
  const isBehind = other.owner.transform.position.z < hero.role.transform.position.z - 1;
  (isBehind ? hero : other).raiseNumber(true);
}

function arrive(hero: WarRoleScript): void {
  const { enemy_script, enemy_pos } = hero;
  if (enemy_script && !fight(hero.hp, enemy_script.hp).lives) hero.goWaitDead();
  else if (enemy_pos) hero.goAttack();
  else hero.goStandby();
}

export class FSMWarRoleAttack extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleAttack();

  override Enter(hero: WarRoleScript): void {
    hero.playAnim('attack');
    clock.once(HIT, hero, () => strike(hero));
  }
}

function strike(hero: WarRoleScript): void {
  const { enemy_script, chest_script, end_pos } = hero;
  tellBlow();
  if (enemy_script) {
    hero.playAtkEffect(enemy_script.role.transform.position);
    enemy_script.goDead();
  } else chest_script?.goDead();
  W.DTw.Move(hero.role, end_pos, STEP, null, () => settle(hero));
}

function settle(hero: WarRoleScript): void {
  const { enemy_script, chest_script, prop_script } = hero;
  hero.raiseNumber(false);
  if (prop_script) {
    const { hp, lives } = cross(hero.hp, prop_script.hp);
    hero.changeNumber(hp);
    if (lives) {
      hero.playAtkEffect(prop_script.owner.transform.position);
      prop_script.goDead();
    } else hero.goDead();
  } else if (enemy_script) {
    hero.changeNumber(fight(hero.hp, enemy_script.hp).hp);
    hero.playSetEffect();
  } else if (chest_script) {
    hero.changeNumber(hero.hp + chest_script.hp);
    chest_script.pay();
    hero.playSetEffect();
  }
  clock.once(RECOVERY, hero, () => {
    if (!hero.isDead()) hero.playAnim('idle', FADE);
    clock.once(BREATH, hero, () => goOn(hero));
  });
}

/**
 * Wins the level if no opponent is left; chests and traps don't count. If the level's screen is closed, the level is
 * already won, and the hero has only opened another chest.
 */
function goOn(hero: WarRoleScript): void {
  if (MyS3D.game?.screen && rolesOf(ENEMY_TEAM).length === 0) hero.goWin();
  else hero.goStandby();
}

/** The hero waits for the deadly hit of a stronger opponent. */
export class FSMWarRoleWaitDead extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleWaitDead();

  override Enter(hero: WarRoleScript): void {
    hero.playAnim('idle');
    hero.enemy_script?.goAttack();
    clock.once(LAST_MOMENT, hero, () => {
      const { position } = hero.role.transform;
      hero.playAtkEffect(position);
      hero.goDead();
      // Opens the door again: the hero is thrown back through it.
      hero.door_script?.init(position, 0);
    });
  }
}

export class FSMWarRoleDead extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleDead();

  override Enter(hero: WarRoleScript): void {
    hero.fall(hero.enemy_script ? OUT : BACK);
    clock.once(RESULT, hero, () => MyS3D.game?.screen?.openFailUI());
  }
}

export class FSMWarRoleWin extends BaseState<WarRoleScript> {
  static readonly instance = new FSMWarRoleWin();

  override Enter(hero: WarRoleScript): void {
    winLevel('war');
    W.Sound.playSound(FANFARE, 1);
    hero.playAnim('win');
    MyS3D.game?.playWinEffect();
    clock.once(RESULT, hero, () => MyS3D.game?.screen?.openWinUI());
  }
  /** Turns the hero towards the camera. */
  override Execute(hero: WarRoleScript): void {
    const camera = MyS3D.main?.camera;
    if (camera) hero.rotateToPos(camera.transform.position, TURN);
  }
}
