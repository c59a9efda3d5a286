import { beforeAll, expect, test, vi } from 'vitest';
import * as Ad from '../../../ads';
import { Collider } from '../../../collision';
import { Vec3 } from '../../../engine';
import * as W from '../../../framework';
import { Component, Node3D } from '../../../scene3d';
import { CacheData } from '../../data/cache-data';
import { startShell } from '../../screens/testing/screen-stage';
import { Global } from '../../settings/global';
import { Param } from '../../settings/param';
import { SwitchM0 } from '../../settings/switch-m0';
import { GameData } from '../../shared/game-data';
import { MyS3D } from '../../shared/my-s3d';
import { ENEMY_TEAM, rolesOf } from '../../shared/teams';
import { prepareFiles } from '../../testing/content-files';
import { FRAME, play, playLive, playUntil } from '../../testing/game-time';
import { restartApp } from '../../testing/new-player';
import { levelReward } from '../result/level-reward';
import { numberText } from './number-text';
import { cross, fight } from './roles/settlement';
import { directionOf, seenAs } from './roles/sight';
import { WarEnemyScript } from './roles/war-enemy-script';
import { WarFigure } from './roles/war-figure';
import { WarChestScript } from './rooms/war-chest-script';
import { WarDoorScript } from './rooms/war-door-script';
import { WarPropScript } from './rooms/war-prop-script';
import { GameSceneUI } from './scene/game-scene-ui';
import { SwipeSteps } from './screens/swipes';

beforeAll(prepareFiles);

test('numbers above figures have at most four characters', () => {
  const numbers = [7, 1050, 12345, 100000, 271640, 5e6, -20, -300, -1000, -12500];
  const texts = ['7', '1k', '12k3', '100k', '271k', '999k', '-20', '-300', '-1k', '-12k'];
  expect(numbers.map(numberText)).toEqual(texts);
});

test('the hero beats an equal opponent, but dies in an equal trap', () => {
  expect([fight(3, 3), fight(3, 4)]).toEqual([
    { hp: 6, lives: true },
    { hp: 3, lives: false },
  ]);
  expect([21, 20, 5].map((hero) => cross(hero, -20))).toEqual([
    { hp: 1, lives: true },
    { hp: 0, lives: false },
    { hp: 0, lives: false },
  ]);
});

test.each<[string, string, ...(readonly [x: number, y: number, isBusy?: boolean])[]]>([
  ['asks for a move every hundred units', '-u-u-', [0, -99], [0, -100], [0, -199], [0, -200]],
  ['goes to the right', 'r-', [100, 0]],
  ['goes to the left', 'l-', [-100, 0]],
  ['goes back', 'b-', [0, 100]],
  ['slants', '-r', [100, -80]],
  ['slants the other way', '-b', [-80, 100]],
  ['starts in another direction than it ends', '--r-', [30, -60], [80, -70], [180, -60]],
  ['is a mere flick', '-u', [-20, -50]],
  ['is a tap', '--', [15, -25]],
  ['turns at a corner while he walks', 'u--r-', [0, -100], [0, -180, true], [90, -180], [110, -185]],
  ['ends with a hook after a wall', 'r--', [100, 0], [120, -70]],
  ['comes too early', '---', [0, -150, true], [20, -220]],
  ['is a flick of a thumb that has waited for the hero', '---u', [3, 8, true], [-5, 4, true], [0, -60]],
])('a stroke that %s', (_, expected, ...way) => {
  const steps = new SwipeSteps();
  steps.begin(0, 0);
  const angles = way.map(([x, y, isBusy]) => steps.goTo(x, y, !isBusy));
  angles.push(steps.lift(true));
  expect(angles.map((angle) => (angle === null ? '-' : 'ublr'[directionOf(angle)])).join('')).toBe(expected);
});

test('the limits between the four directions are those that callers from outside use', () => {
  expect([0.75, 5.25, 2.25, 3.75].map(directionOf)).toEqual([0, 0, 1, 1]);
});

async function open(grade: number): Promise<GameSceneUI> {
  CacheData.setWarGrade(grade);
  const war = new GameSceneUI();
  MyS3D.game = war;
  await playUntil(war.InitP(false));
  return war;
}

test.each([
  ['rooms', 40002],
  ['hero', 1001],
  ['opponents', 1005],
])('a level with missing files is built as soon as they can be loaded: %s', async (_, lost) => {
  vi.spyOn(W.Ran, 'int').mockReturnValue(1005);
  let line = false;
  const [{ c }, { g }] = [W.LM, W.Mem];
  const isLost = (id: unknown) => id === lost && !line;
  vi.spyOn(W.LM, 'c').mockImplementation(async (id) => (isLost(id) ? null : c.call(W.LM, id)));
  vi.spyOn(W.Mem, 'g').mockImplementation(async (request) =>
    isLost(request.id) ? null : (g.call(W.Mem, request) as never),
  );
  CacheData.setWarGrade(1);
  const war = new GameSceneUI();
  MyS3D.game = war;
  void war.InitP(false);
  await playLive(2000);
  line = true;
  await playLive(4000);
  vi.restoreAllMocks();
  const figures = [...rolesOf(ENEMY_TEAM).map((node) => node.getComponent(WarEnemyScript)), war.role_sc];
  expect(figures.filter((figure) => figure?.model)).toHaveLength(17);
});

test.each([
  ['3 × 3', 11, 9, 0],
  ['4 × 4', 9, 16, 14],
  ['5 × 5', 31, 25, 22],
])(
  '%s rooms: from each one the hero’s rays reach only the rooms next to it',
  async (_, grade, count, opponents) => {
    const war = await open(grade);
    const hero = war.role_sc!;
    const rooms = war.map!.getChildByName('hp_role')!.children;
    expect([rooms.length, rolesOf(ENEMY_TEAM).length]).toEqual([count, opponents]);
    expect(rooms.every(({ children }) => children.length === 1)).toBe(true);

    const targets: (Node3D | null)[][] = [];
    const look = (from: Vec3) => {
      targets.length = 0;
      hero.role.transform.position = from;
      return hero.pos.children.map(({ transform }) => {
        hero.rayCast(from, transform.position);
        targets.push([hero.target_enemy, hero.target_chest, hero.target_prop]);
        return hero.isbool ? hero.out_list.map(({ collider }) => collider!.owner) : [];
      });
    };
    const start = look(Vec3.Z);
    expect(start.map((seen) => seen.length)).toEqual([3, 0, 0, 0]);
    for (const room of rooms) {
      const at = room.transform.position.clone();
      // Disables the collider of the room's occupant, which is gone by the time the hero stands in the room.
      const own = room.children[0].getComponent(Collider)!;
      own.enabled = false;
      const steps = [new Vec3(0, 0, 5.7), new Vec3(0, 0, -5.7), new Vec3(5.65, 0, 0), new Vec3(-5.65, 0, 0)];
      const isEntrance = at.x === 0 && at.z < 5;
      look(at).forEach((seen, way) => {
        const next = rooms.find((one) => {
          const there = new Vec3();
          Vec3.add(at, steps[way], there);
          return Vec3.distance(one.transform.position, there) < 0.1;
        });
        const kinds = seen.map(({ name }) => seenAs(name));
        if (!next) expect(kinds).toEqual(isEntrance && way === 1 ? ['door'] : []);
        else {
          expect(kinds[0]).toBe('door');
          expect(new Set(seen.slice(1))).toEqual(new Set([next, next.children[0]]));
          expect(targets[way].filter((node) => node !== null)).toEqual([next.children[0]]);
        }
      });
      own.enabled = true;
    }
  },
);

test('a door flies open away from the hero, and swings until it is shut', async () => {
  const { map } = await open(1);
  const door = map!.getChildByName('hp_door')!.children[1].children[0].getComponent(WarDoorScript)!;
  const [leaf] = door.door.children;
  const swing = (from: number) => {
    const angles: number[] = [];
    door.init(new Vec3(0, 0, 2 + from));
    play(2000, () => angles.push(leaf.transform.localRotationEulerY));
    const turns = angles.filter((angle, i) => (angle - angles[i - 1]) * (angles[i + 1] - angle) < 0);
    const shutAt = angles.findIndex((angle, i) => angle === 0 && i > 100) * FRAME;
    return {
      widest: angles.find((angle) => Math.abs(angle) === 80),
      turns,
      isInTime: shutAt > 1860 && shutAt < 1960,
    };
  };
  expect(swing(-0.1)).toEqual({ widest: -80, turns: [30, -15], isInTime: true });
  expect(swing(0.1)).toEqual({ widest: 80, turns: [-30, 15], isInTime: true });
});

class Leftover extends Component {}

async function borrow(id: number): Promise<Node3D> {
  const coming = W.Mem.g<Node3D>({ id });
  await playUntil(coming);
  return (await coming)!;
}

test('pooled soldiers lose the components and the rotation of their last use', async () => {
  const [level, soldier] = [await borrow(40001), await borrow(1001)];
  const marker = level.getChildByName('hp_role')!.children[1];
  marker.transform.localRotationEulerY = 40;
  W.Comp.auto(soldier, Leftover);
  for (const piece of [level, soldier]) W.Mem.rec(piece, { self: true });
  const { map } = await open(1);
  expect([map, marker.transform.localRotationEulerY]).toEqual([level, 0]);
  expect(W.Comp.CompsInTree(MyS3D.main!.scene3D, Leftover)).toEqual([]);
});

test('in a level with chests only, the first one wins; one opened after the result only pays', async () => {
  const gold = W.ICache.getGold();
  const war = await open(11);
  war.playShort = () => {};
  const openWinUI = vi.fn();
  const screen = vi.spyOn(war, 'screen', 'get').mockReturnValue({ openWinUI, refreshGold() {} } as never);
  const hero = war.role_sc!;
  const goAhead = async () => {
    hero.setDirection(0);
    await play(2500);
  };
  await goAhead();
  expect([hero.hp, hero.isStandby()]).toEqual([101, false]);
  screen.mockReturnValue(null);
  await goAhead();
  expect([hero.hp, hero.isStandby()]).toEqual([201, true]);
  restartApp();
  expect([W.ICache.getGold() - gold, CacheData.getWarGrade()]).toEqual([
    100 + levelReward('war', 11, true),
    12,
  ]);
});

test.each([0, 1])('a chest pays the same with and without a video: %d', async (BoxVideo) => {
  Object.assign(Ad.Var, { _Param: Param, _SwitchM0: SwitchM0, _Global: Global });
  SwitchM0.BoxVideo = BoxVideo;
  const videos = startShell(true);
  const war = await open(11);
  const chests = war
    .map!.getChildByName('hp_role')!
    .children.map(({ children }) => children[0].getComponent(WarChestScript)!);
  const badges = () => chests.filter(({ tex_ad }) => tex_ad.active).length;
  expect(badges()).toBe(9 * BoxVideo);
  const gold = W.ICache.getGold();
  war.role_sc!.setDirection(0);
  play(2500);
  expect([war.role_sc!.hp, W.ICache.getGold() - gold]).toEqual([101, 50]);
  expect([videos.length, badges()]).toEqual([BoxVideo, 8 * BoxVideo]);
  expect(chests.map(({ Mesh_Chesttop }) => Mesh_Chesttop.transform.localRotationEulerX)).toEqual([
    0, -150, 0, 0, 0, 0, 0, 0, 0,
  ]);
  expect(chests[1].phy0!.enabled).toBe(false);
  SwitchM0.BoxVideo = 0;
});

test('`done` is called once for doors, occupants and hero, and not after the level was left', async () => {
  const war = await open(1);
  const told: string[] = [];
  const filled = (group: string) =>
    war.map!.getChildByName(group)!.children.filter(({ children }) => children.length > 0).length;
  const build = () => [
    war.assembleMap(() => told.push(`${filled('hp_role')} rooms`)),
    war.addRole(() => told.push('hero')),
  ];
  await playUntil(Promise.all(build()));
  expect(told).toEqual(['hero', '16 rooms']);
  const { map_sc } = war;
  await playUntil(map_sc!.initMap(() => told.push(`${filled('hp_door')} doors`)));
  expect(told.splice(0)).toEqual(['hero', '16 rooms', '25 doors']);

  const left = [...build(), map_sc!.initMap(() => told.push('doors'))];
  war.build.over = true;
  await playUntil(Promise.all(left));
  expect(told).toEqual([]);
});

test('only numbers near the hero are visible, and a pause doesn’t change that', async () => {
  const war = await open(31);
  const { role: hero, role_sc } = war;
  const markers = war.map!.getChildByName('hp_role')!.children;
  const trap = markers.find(({ name }) => name.includes('saw'))!.children[0].getComponent(WarPropScript)!;
  const { z } = trap.owner.transform.position;
  const opponent = rolesOf(ENEMY_TEAM)
    .map((node) => node.getComponent(WarEnemyScript)!)
    .find(({ owner }) => Math.abs(owner.transform.position.z - z) < 1)!;
  const numbers = [trap, opponent, role_sc!].map(({ tex_num }) => tex_num);
  GameData.isShowHp = true;
  for (const before of [true, false]) {
    for (const [place, shown] of [
      ['near', [true, true, true]],
      ['far', [false, false, true]],
      ['missing', [before, false, true]],
    ] as const) {
      for (const pasue of [true, false]) {
        GameData.pasue = pasue;
        war.role = place === 'missing' ? null : hero;
        hero!.transform.position = new Vec3(0, 0, place === 'far' ? z + 7 : z);
        for (const number of numbers) number.active = before;
        play(16);
        const expected = pasue ? [before, before, before] : shown;
        expect(
          numbers.map(({ active }) => active),
          `${place}, paused: ${pasue}`,
        ).toEqual(expected);
      }
    }
  }
  GameData.isShowHp = false;
});

test('the shadow is hidden while the hero is in the air, and when an opponent dies', async () => {
  const war = await open(1);
  const hero = war.role_sc!;
  const opponent = rolesOf(ENEMY_TEAM)[0].getComponent(WarEnemyScript)!;
  const shadows = [hero, opponent].map(({ model }) => {
    const shadow = model!.addChild(new Node3D());
    shadow.name = 'shadow';
    return shadow;
  });
  shadows[0].active = false;
  const seen = () => shadows.map(({ active }) => active);
  hero.init(hero.model!, war.drame_Temp);
  opponent.init(opponent.model!, '3');
  expect(seen()).toEqual([true, true]);
  hero.DownAnim();
  opponent.goDead();
  expect(seen()).toEqual([false, false]);
  play(500);
  expect(seen()).toEqual([true, false]);
  play(600);
  expect([seen(), opponent.running]).toEqual([[true, true], false]);
});

test('figures that drop into their rooms aren’t visible before', async () => {
  CacheData.setWarGrade(2);
  const war = new GameSceneUI();
  MyS3D.game = war;
  const seen = new Set<Node3D>();
  const early: string[] = [];
  const look = () => {
    const figures = [war.role, ...rolesOf(ENEMY_TEAM)].map(
      (holder) => holder?.getComponent(WarFigure)?.model,
    );
    for (const model of figures) {
      if (!model?.activeInScene || seen.has(model)) continue;
      seen.add(model);
      if (model.transform.localPositionY < 1) early.push(model.name);
    }
  };
  void war.InitP(false);
  while (seen.size < 15) {
    play(FRAME, look);
    await new Promise((resolve) => setImmediate(resolve));
  }
  expect(early).toEqual([]);
});
