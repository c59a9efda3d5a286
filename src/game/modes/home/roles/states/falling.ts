import { clock, degToRad, Vec3 } from '../../../../../engine';
import * as W from '../../../../../framework';
import { GameData } from '../../../../shared/game-data';
import { MyS3D } from '../../../../shared/my-s3d';
import { playEffect } from '../../../effects';
import { VANISHING } from '../../../motion/figure-motion';
import type { RoleMain } from '../role-main';

const DEATH_SOUND = 50014;
/** Wall-clock milliseconds that the fallen lie there. */
const REST = 1000;
/** Those who fall on the track fly off it: so far from its middle, so much on, so high. */
const ASIDE = [6.5, 10] as const;
const AHEAD = [2, 4] as const;
const HIGH = 2.6;
/** Degrees that they turn over on their way. */
const TUMBLE = [400, 560] as const;
/** Flash where they were struck, and its height above the feet. */
const STRUCK = 6016;
const MIDDLE = 1.5;
/** In the battle the last blow throws them back. */
const BACK = 1.8;
const LOW = 1.2;

const way = new Vec3();

/** What is alike on both sides when a soldier falls. */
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

/** Away from the crowd, so that nobody lies in its way or before the camera. */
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
