import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { changePlayerMat } from '../../../shared/soldier-looks';
import { PLAYER_TEAM } from '../../../shared/teams';
import { leaveCrowd } from '../crowd/crowd-states';
import { PlayerComp } from '../crowd/player-comp';
import { RoleScript } from '../roles/role-script';
import { SOLDIER_SIZE } from '../roles/soldier-size';
import { FIXED_PIECES } from './home-content';
import type { HomeSceneUI } from './home-scene-ui';

const UPGRADED = 1002;

/** Newcomers stretch for a moment: scale, and milliseconds there and back. */
const STRETCHED = new Vec3(1.2, 1.5, 1.2);
const STRETCH_TIME = 100;

/** Milliseconds between the members that a gate brings: a second for all of them, never more than this for one. */
const LONGEST_GAP = 30;
const gapBetween = (count: number): number => Math.min(1000 / count, LONGEST_GAP);

/** Puts the crowd at the start of the track, with its first member. */
export async function buildCrowd(home: HomeSceneUI): Promise<void> {
  const crowd = await home.build.g(FIXED_PIECES.crowd);
  if (!crowd) return;
  MyS3D.main?.scene3D.addChild(crowd);
  W.TR3.SetTR(crowd, { lp: 0, le: 0, ls: SOLDIER_SIZE });
  home.role = crowd;
  home.role_sc = W.Comp.auto(crowd, PlayerComp, true);
  addMember(home);
}

export function addMember(home: HomeSceneUI): void {
  home.init_rid = GameData.isup ? UPGRADED : FIXED_PIECES.recruit;
  const row = MyDramaTemp.getRoleTemp(home.init_rid);
  home.build.G(home.init_rid, (model) => {
    if (!model || !row || !home.role_sc) return;
    W.Comp.destroy(model);
    const role = W.Comp.auto(model, RoleScript, true);
    role.is_head = home.role_sc.getCellNum() === 1;
    const place = home.role_sc.addCell(model);
    home.mArmy.addRole(PLAYER_TEAM, model);
    W.TR3.SetTR(model, { lp: place, le: 0, ls: 1 });
    changePlayerMat(model);
    stretch(model);
    role.initValue(home.role_sc, row);
    // His file came too late for the run: he follows the others to the docks.
    if (home.role_sc.isFinish()) leaveCrowd(model);
  });
}

function stretch(model: Node3D): void {
  W.DTw.LScale(model, STRETCHED, STRETCH_TIME, null, () => {
    W.DTw.LScale(model, Vec3.ONE, STRETCH_TIME);
  });
}

/** One after the other, as long as the crowd runs and has room. */
export function addMembers(home: HomeSceneUI, count: number): void {
  const { role_sc: crowd } = home;
  if (!crowd) return;
  for (let i = 0; i < count; i++) {
    clock.once(i * gapBetween(count), home, () => {
      if (crowd.isDead() || crowd.isFinish() || crowd.getCellNum() >= home.max_role_num) return;
      addMember(home);
    });
  }
}

/** Upgraded soldiers take the places of all, also of those who have just fallen. */
export function upgradeCrowd(home: HomeSceneUI): void {
  const { build } = home;
  // Not before they can come: the track must not be empty meanwhile.
  W.LM.C(UPGRADED, null, (model) => {
    if (model && !build.over) replaceMembers(home);
  });
}

function replaceMembers(home: HomeSceneUI): void {
  const { role_sc: crowd } = home;
  if (!crowd) return;
  const count = crowd.getCellNum();
  for (const member of crowd.members) {
    home.mArmy.removeRole(member);
    crowd.delCell(member);
    W.Mem.rec(member, { self: true, rcom: true });
  }
  for (let i = 0; i < count; i++) addMember(home);
}
