import type { Node3D } from '../../scene3d';
import { MyS3D } from './my-s3d';

/** Team ids, the same in every mode. */
export const PLAYER_TEAM = 0;
export const ENEMY_TEAM = 1;

/** Living members of a team in the open mode. This is the live list, not a copy. */
export const rolesOf = (team: number): readonly Node3D[] =>
  (MyS3D.mode?.mArmy.getTeamByID(team)?.role_list ?? []) as Node3D[];
