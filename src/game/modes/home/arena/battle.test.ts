import { describe, expect, it } from 'vitest';
import type { Node3D } from '../../../../scene3d';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { Synthetic } from '../board/synthetic';
import type { HomeMode } from '../home-mode';
import { EnemyScript } from '../roles/enemy-script';
import { RoleScript } from '../roles/role-script';
import { borrow, openField, play } from '../testing/finish-field';
import { drawRows } from './finish-rows';

const team = (home: HomeMode, id: number) => home.mArmy.getTeamByID(id)!.role_list as Node3D[];
const soldiersIn = (scene: Node3D) => scene.children.filter(({ name }) => name.startsWith('Player'));

/** Plays until one side (0 player, 1 enemies) has no soldiers left. */
function playUntilEmpty(home: HomeMode, side: number): void {
  for (let i = 0; i < 4000 && team(home, side).length > 0; i++) play(16);
}

/** Creates a soldier of the crowd at the finish line. */
function runner(home: HomeMode, x: number): RoleScript {
  return borrow(1001, (node) => {
    MyS3D.main!.scene3D.addChild(node);
    node.transform.localPositionX = x;
    node.transform.localPositionZ = -2;
    home.mArmy.addRole(0, node);
    const role = node.addComponent(RoleScript);
    role.initValue(null, MyDramaTemp.getRoleTemp(1001)!);
    return role;
  });
}

describe('the battle', () => {
  it('is won when the last enemy is gone, and has only one result', () => {
    const { home, asked, arena } = openField({ enum: ['3', '2'] });
    for (const rid of [1004, 1004, 1003, 2003, 2003]) home.onBtnAdd(rid);
    play(16);
    expect(home.finish_sc!.startBattle()).toBe(true);
    expect(arena.getChildByName('Del')!.active).toBe(false);
    playUntilEmpty(home, 1);
    play(950);
    expect(asked.results).toEqual([]);
    const survivors = team(home, 0).map((node) => node.getComponent(RoleScript)!);
    // The battle is already won: soldiers who die from now on change nothing.
    for (const soldier of survivors.slice(1)) soldier.behert(1e6);
    play(2000);
    survivors[0].behert(1e6);
    play(3000);
    expect(asked.results).toEqual(['won', 'effect']);
    expect(soldiersIn(MyS3D.main!.scene3D)).toEqual([]);
  });

  it('is lost with the last soldier', () => {
    const { home, asked } = openField({ fl: ['6', '6'], bl: ['6', '6'], enum: ['4', '2'] });
    for (const rid of [1001, 1001, 2001]) home.onBtnAdd(rid);
    play(16);
    home.finish_sc!.startBattle();
    playUntilEmpty(home, 0);
    play(3000);
    expect(asked.results).toEqual(['lost']);
    expect(team(home, 1)).toHaveLength(6);
    expect(asked.sounds).toContain(50014);
  });

  it('spreads the fighters around their enemy, not inside each other', () => {
    const { home } = openField({ enum: ['1', '0'] });
    for (let i = 0; i < 7; i++) home.onBtnAdd(1001);
    play(16);
    const [enemy] = team(home, 1);
    Object.assign(enemy.getComponent(EnemyScript)!, { now_hp: 1e6, pow: 0 });
    home.finish_sc!.startBattle();
    play(4000);
    const { x, z } = enemy.transform.position;
    const places = team(home, 0).map(({ transform: { position } }) => position.clone());
    const around = places.map((place) => Math.atan2(place.x - x, place.z - z)).sort((a, b) => a - b);
    const gaps = around.map((angle, i) => (around[i + 1] ?? around[0] + 2 * Math.PI) - angle);
    expect(Math.max(...gaps)).toBeLessThan(Math.PI / 2);
    const distances = places.flatMap((a, i) =>
      places.slice(i + 1).map((b) => Math.hypot(a.x - b.x, a.z - b.z)),
    );
    expect(Math.min(...distances)).toBeGreaterThan(1.5);
  });

  it('waits until the runners are on their docks, and keeps those without one for a later level', () => {
    const { home } = openField();
    for (let i = 0; i < 6; i++) home.onBtnAdd(2001);
    const runners = Array.from({ length: 11 }, (_, i) => runner(home, i - 5));
    for (const each of runners) each.goFinishRun();
    play(900);
    expect(home.finish_sc!.startBattle()).toBe(false);
    play(200);
    expect(CacheData.get('unused_role')).toBe(2);
    expect([team(home, 0).length, home.spdock_scr!.getAFreeDock()]).toEqual([15, null]);
    expect(Synthetic.cells.every(({ atHome }) => atHome)).toBe(true);
    GameData.isMerge = true;
    expect(home.finish_sc!.startBattle()).toBe(false);
    GameData.isMerge = false;
    expect(home.finish_sc!.startBattle()).toBe(true);
  });

  it('does not wait for runners who died after the finish line, and is lost if all of them did', () => {
    const { home, asked } = openField();
    const runners = [runner(home, 0), runner(home, 1)];
    for (const each of runners) each.goFinishRun();
    play(100);
    runners[0].goDead();
    play(1100);
    expect(home.spdock_scr!.dock_list.map((dock) => dock.isFree()).indexOf(false)).toBe(1);
    runners[1].goDead();
    play(1100);
    expect([asked.results, home.finish_sc!.startBattle()]).toEqual([['lost'], false]);
  });

  it('does not mistake a reused node for the soldier who had it before', () => {
    const { home } = openField({ enum: ['1', '0'] });
    home.onBtnAdd(1002);
    play(16);
    home.finish_sc!.startBattle();
    play(32);
    const [soldier] = team(home, 0).map((node) => node.getComponent(RoleScript)!);
    const enemy = soldier.opponent as EnemyScript;
    expect([soldier.enemy, soldier.getNearTarget()]).toEqual([enemy.role, enemy.role]);
    enemy.behert(1e6);
    play(1100);
    borrow(1001, (node) => {
      expect(node === enemy.role).toBe(true);
      MyS3D.main!.scene3D.addChild(node).addComponent(EnemyScript);
    });
    expect([enemy.inPlay, soldier.getNearTarget()]).toEqual([false, null]);
  });
});

it('picks each row once before any row repeats', () => {
  expect(drawRows(2, 4, 3).sort()).toEqual([2, 3, 4]);
  const rows = drawRows(2, 3, 5);
  expect([rows.slice(0, 2).sort(), rows.every((row) => row === 2 || row === 3)]).toEqual([[2, 3], true]);
  expect(drawRows(1, 5, 0)).toEqual([]);
});
