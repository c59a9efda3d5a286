import { clock, degToRad, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { playEffect } from '../../../effects';
import { VANISHING } from '../../../motion/figure-motion';
import type { RoleMain } from '../role-main';

const DEATH_SOUND = 50014;
/** Wall-clock milliseconds from a death until the body is removed. */
const REST = 1000;
/**
 * Smallest and largest distance, in units, at which soldiers who die on the track land beside it: from the track's
 * middle, and ahead of where they died.
 */
const ASIDE = [6.5, 10] as const;
const AHEAD = [2, 4] as const;
/** Height of the arc in which a dead soldier is thrown off the track, in units. */
const HIGH = 2.6;
/** Smallest and largest angle by which a body turns over while it is thrown off the track, in degrees. */
const TUMBLE = [400, 560] as const;
/** Effect played where a soldier was hit, and its height above his feet. */
const STRUCK = 6016;
const MIDDLE = 1.5;
/** In the battle, the last hit throws a soldier back: distance, and height of the arc, in units. */
const BACK = 1.8;
const LOW = 1.2;

const way = new Vec3();

/** Handles the death of a soldier of either side. */
export function fall(fallen: RoleMain): void {
  const home = MyS3D.g;
  home?.playSound(DEATH_SOUND);
  fallen.playAnim('dead');
  fallen.dead_time0 = clock.wallClock();
  fallen.dropHpBanner();
  home?.mArmy.removeRole(fallen.role);
  if (GameData.isFinish) fallen.decisive = home?.finish_sc?.isDecidedBy(fallen.team_id) ?? false;
  else fallen.wearFallen();
  if (GameData.isFinish) throwBack(fallen);
  else throwAside(fallen);
  clock.once(REST - VANISHING, fallen, () => fallen.figure.vanish());
}

/** Throws a body off the track, away from the crowd, so that it blocks neither the way nor the camera. */
function throwAside({ role, figure }: RoleMain): void {
  const { position } = role.transform;
  const { x } = position;
  const side = x < (MyS3D.g?.role?.transform.position.x ?? 0) ? -1 : 1;
  way.setValue(side * W.Ran.real(ASIDE[1], ASIDE[0]) - x, 0, W.Ran.real(AHEAD[1], AHEAD[0]));
  figure.throwOff(way, HIGH, W.Ran.real(TUMBLE[1], TUMBLE[0]));
  position.y += MIDDLE;
  playEffect(STRUCK, position);
}

function throwBack({ role, figure }: RoleMain): void {
  const yaw = role.transform.rotationEuler.y * degToRad;
  way.setValue(-BACK * Math.sin(yaw), 0, -BACK * Math.cos(yaw));
  figure.throwOff(way, LOW);
}

export const isOver = ({ dead_time0 }: RoleMain): boolean => clock.wallClock() - dead_time0 >= REST;
