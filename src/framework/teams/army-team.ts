import { removeFrom } from '../../engine';

/** A fighter. In the game, roles are scene nodes, but teams only need their ids. */
export interface Role {
  readonly id: number;
}

/** A team of fighters, called roles. Each role can have a main script and an AI script. */
export class ArmyTeam {
  role_list: Role[] = [];
  role_main_script_list = new Map<number, unknown>();
  role_ai_script_list = new Map<number, unknown>();
  /** Ids of the enemy teams; null if every other team is an enemy. */
  enemy_team_ids: number[] | null;
  /** A role that the whole team aims at. */
  common_target: Role | null = null;

  constructor(
    readonly id: number,
    enemyIds: number[] | null = null,
  ) {
    this.enemy_team_ids = enemyIds;
  }

  setEnemyTeamIds(ids: number[] | null): void {
    this.enemy_team_ids = ids;
  }

  addOne(role: Role, ms?: unknown, ai?: unknown): void {
    this.role_list.push(role);
    if (ms) this.role_main_script_list.set(role.id, ms);
    if (ai) this.role_ai_script_list.set(role.id, ai);
  }

  remove(role: Role): boolean {
    if (!removeFrom(this.role_list, role)) return false;
    this.role_main_script_list.delete(role.id);
    this.role_ai_script_list.delete(role.id);
    return true;
  }

  removeAll(): void {
    this.role_list.length = 0;
    this.role_main_script_list.clear();
    this.role_ai_script_list.clear();
    this.common_target = null;
  }

  isInTeam(role: Role): boolean {
    return this.role_list.includes(role);
  }

  isEnemyTeam(id: number): boolean {
    return id !== this.id && (this.enemy_team_ids?.includes(id) ?? true);
  }

  getMainScript(role: Role): unknown {
    return this.role_main_script_list.get(role.id);
  }

  getAIScript(role: Role): unknown {
    return this.role_ai_script_list.get(role.id);
  }
}
