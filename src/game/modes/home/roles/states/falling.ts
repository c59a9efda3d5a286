import { clock } from '../../../../../engine';
import { GameData } from '../../../../run/game-data';
import { MyS3D } from '../../../../run/my-s3d';
import type { RoleMain } from '../role-main';

const DEATH_SOUND = 50014;
/** Wall-clock milliseconds that the fallen lie there. */
const REST = 1000;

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
}

export const isOver = ({ dead_time0 }: RoleMain): boolean => clock.wallClock() - dead_time0 >= REST;
