import { expect, test } from 'vitest';
import type { Node3D } from '../../scene3d';
import { Army } from './army';
import { TagIndex } from './tag-index';

test('teams keep their numbers, and removed roles are forgotten everywhere', () => {
  const army = new Army();
  army.addTeam([0]);
  army.addTeam([1]);
  const [a, b, c] = [{ id: 1 }, { id: 2 }, { id: 3 }];
  army.addRole(0, a, 'script a');
  army.addRoleV2(5, b, { ms: 'script b', ai: 'ai b' });
  expect(army.getTeamByRole(b)?.id).toBe(2);
  army.addRoleV2(2, c, null);
  expect(army.isSameTeam(b, c)).toBe(true);

  const enemies = (role: typeof a) => {
    const found: number[] = [];
    army.getEnemys(role, null, (enemy) => found.push(enemy.id));
    return found;
  };
  expect([enemies(a), enemies(b)]).toEqual([[], [1]]);
  army.getTeamByID(0)!.common_target = b;
  expect(army.getTeamCommon(0)).toEqual({ role: b, script: 'script b' });

  army.removeRole(b);
  expect([army.getTeamByRole(b), army.getMainScript(b), army.isSameTeam(b, b)]).toEqual([
    undefined,
    undefined,
    false,
  ]);
  expect(army.getTeamCommon(0)).toBeUndefined();
  army.removeAll();
  expect(army.team_list.map((team) => [team.id, team.role_list.length])).toEqual([
    [0, 0],
    [1, 0],
    [2, 0],
  ]);
  expect(army.getTeamByID(1)?.enemy_team_ids).toEqual([1]);
});

test('roles can be removed while iterating over their team', () => {
  const army = new Army();
  for (const id of [1, 2, 3]) army.addRole(0, { id });
  army.getTeamAllRoles(0, army, army.removeRole);
  expect(army.getTeamByID(0)?.role_list).toEqual([]);
});

test('a node with a new tag comes last, and an inactive one is left out', () => {
  const node = (activeInScene: boolean) => ({ tag: '', activeInScene }) as Node3D;
  const [first, second, hidden] = [node(true), node(true), node(false)];
  for (const dock of [first, second, hidden]) TagIndex.set(dock, 'free');
  expect(TagIndex.F('free')).toBe(first);
  TagIndex.set(first, 'free');
  expect([...TagIndex.Fs('free')!]).toEqual([second, first]);
  TagIndex.set(second, 'busy');
  TagIndex.remove(first);
  expect(TagIndex.F('free')).toBeUndefined();
  expect(TagIndex.Fs('free')?.size).toBe(0);
  expect(TagIndex.Fs('never')).toBeUndefined();
  expect(hidden.tag).toBe('free');
});
