import { ArmyTeam, type Role } from './army-team';

interface RoleOptions {
  /** Main script, AI script, enemy teams of a team that has to be made. */
  ms?: unknown;
  ai?: unknown;
  eids?: number[] | null;
}

type RoleCall = (role: Role) => void;

/** The fighting roles of one mode scene in numbered teams. A team keeps its number for good. */
export class Army {
  team_list: ArmyTeam[] = [];
  role_team_dict = new Map<number, ArmyTeam>();

  addTeam(eids: number[] | null = null): ArmyTeam {
    const team = new ArmyTeam(this.team_list.length, eids);
    this.team_list.push(team);
    return team;
  }

  /** A team that does not exist is made, under the next free number. */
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

  /** Each role of the team has its turn, also when those before it leave in theirs. */
  forTeam(team: ArmyTeam | null | undefined, caller: object | null, fn: RoleCall): void {
    for (const role of [...(team?.role_list ?? [])]) fn.call(caller, role);
  }

  /** The role's own team, itself included. */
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

  /** Empties a team; its number, place and enemies stay. */
  removeTeam(id: number): void {
    const team = this.getTeamByID(id);
    for (const role of team?.role_list ?? []) this.role_team_dict.delete(role.id);
    team?.removeAll();
  }

  removeAll(): void {
    for (const team of this.team_list) team.removeAll();
    this.role_team_dict.clear();
  }

  /** The team's common target with its main script, while it stands in a team. */
  getTeamCommon(id: number): { role: Role; script: unknown } | undefined {
    const role = this.getTeamByID(id)?.common_target;
    const script = role && this.getMainScript(role);
    return script ? { role, script } : undefined;
  }
}
