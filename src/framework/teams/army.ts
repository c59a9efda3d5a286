import { ArmyTeam, type Role } from './army-team';

interface RoleOptions {
  /**
   * `ms`: the role's main script. `ai`: the role's AI script. `eids`: ids of the enemy teams, only used if the role's
   * team has to be created.
   */
  ms?: unknown;
  ai?: unknown;
  eids?: number[] | null;
}

type RoleCall = (role: Role) => void;

/** The teams of fighters in a game mode's scene. A team's id is its index in `team_list` and never changes. */
export class Army {
  team_list: ArmyTeam[] = [];
  role_team_dict = new Map<number, ArmyTeam>();

  addTeam(eids: number[] | null = null): ArmyTeam {
    const team = new ArmyTeam(this.team_list.length, eids);
    this.team_list.push(team);
    return team;
  }

  /** Adds a role to a team. If the team doesn't exist, a new one is created, with the next free id. */
  addRoleV2(id: number, role: Role, options?: RoleOptions | null): void {
    const team = this.getTeamByID(id) ?? this.addTeam(options?.eids);
    this.role_team_dict.set(role.id, team);
    team.addOne(role, options?.ms, options?.ai);
  }

  addRole(id: number, role: Role, ms?: unknown, eids?: number[] | null): void {
    this.addRoleV2(id, role, { ms, eids });
  }

  removeRole(role: Role): void {
    for (const team of this.team_list) team.remove(role);
    this.role_team_dict.delete(role.id);
  }

  getRole(id: number, index = 0): Role | undefined {
    return this.getTeamByID(id)?.role_list[index];
  }

  getMainScriptByIndex(id: number, index = 0): unknown {
    const role = this.getRole(id, index);
    return role && this.getTeamByID(id)?.getMainScript(role);
  }

  getRoleScript(id: number, index = 0): unknown {
    return this.getMainScriptByIndex(id, index);
  }

  getAIScriptByIndex(id: number, index = 0): unknown {
    const role = this.getRole(id, index);
    return role && this.getTeamByID(id)?.getAIScript(role);
  }

  getMainScript(role: Role): unknown {
    return this.getTeamByRole(role)?.getMainScript(role);
  }

  getAIScript(role: Role): unknown {
    return this.getTeamByRole(role)?.getAIScript(role);
  }

  getTeamByID(id: number): ArmyTeam | undefined {
    return this.team_list[id];
  }

  getTeamByRole(role: Role): ArmyTeam | undefined {
    return this.role_team_dict.get(role.id);
  }

  /** Calls `fn` for each role of a team. `fn` may remove roles from the team. */
  forTeam(team: ArmyTeam | null | undefined, caller: object | null, fn: RoleCall): void {
    for (const role of [...(team?.role_list ?? [])]) fn.call(caller, role);
  }

  /** Calls `fn` for each role in the team of `role`, including `role` itself. */
  getFriends(role: Role, caller: object | null, fn: RoleCall): void {
    this.forTeam(this.getTeamByRole(role), caller, fn);
  }

  getEnemys(role: Role, caller: object | null, fn: RoleCall): void {
    const own = this.getTeamByRole(role);
    for (const team of this.team_list) if (own?.isEnemyTeam(team.id)) this.forTeam(team, caller, fn);
  }

  getTeamAllRoles(id: number, caller: object | null, fn: RoleCall): void {
    this.forTeam(this.getTeamByID(id), caller, fn);
  }

  isSameTeam(a: Role, b: Role): boolean {
    const team = this.getTeamByRole(a);
    return team !== undefined && team === this.getTeamByRole(b);
  }

  /** Removes all roles from a team. The empty team keeps its id and its enemies. */
  removeTeam(id: number): void {
    const team = this.getTeamByID(id);
    for (const role of team?.role_list ?? []) this.role_team_dict.delete(role.id);
    team?.removeAll();
  }

  removeAll(): void {
    for (const team of this.team_list) team.removeAll();
    this.role_team_dict.clear();
  }

  /** Common target of a team, with the target's main script. Undefined if either is missing. */
  getTeamCommon(id: number): { role: Role; script: unknown } | undefined {
    const role = this.getTeamByID(id)?.common_target;
    const script = role && this.getMainScript(role);
    return script ? { role, script } : undefined;
  }
}
