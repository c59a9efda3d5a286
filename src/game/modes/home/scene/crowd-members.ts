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

/** New members stretch briefly when they join: their largest scale, and milliseconds to reach it. */
const STRETCHED = new Vec3(1.2, 1.5, 1.2);
const STRETCH_TIME = 100;

/**
 * Longest time between two members that a gate adds, in milliseconds. A large group comes faster: all within a second.
 */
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
    // The crowd has reached the finish while the model was loading: this soldier follows the others to the docks.
    if (home.role_sc.isFinish()) leaveCrowd(model);
  });
}

function stretch(model: Node3D): void {
  W.DTw.LScale(model, STRETCHED, STRETCH_TIME, null, () => {
    W.DTw.LScale(model, Vec3.ONE, STRETCH_TIME);
  });
}

/** Adds members one after the other, until the crowd is full, dead or at the finish. */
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

/** Replaces all members by upgraded soldiers, even those who have just died. */
export function upgradeCrowd(home: HomeSceneUI): void {
  const { build } = home;
  // Waits until the new model is loaded, so that the crowd doesn't disappear meanwhile.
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
