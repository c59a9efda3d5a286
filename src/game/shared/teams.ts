import type { Node3D } from '../../scene3d';
import { MyS3D } from './my-s3d';

/** The sides of every mode. */
export const PLAYER_TEAM = 0;
export const ENEMY_TEAM = 1;

/** Who lives on a side of the open mode; the list itself, which follows what becomes of them. */
export const rolesOf = (team: number): readonly Node3D[] =>
  (MyS3D.mode?.mArmy.getTeamByID(team)?.role_list ?? []) as Node3D[];
