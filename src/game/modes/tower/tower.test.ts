import { beforeAll, expect, test, vi } from 'vitest';
import { LEVELS } from '../../../content/tower/levels/levels';
import { type StagePointerEvent, stage } from '../../../display';
import { clock, Vec3 } from '../../../engine';
import * as W from '../../../framework';
import { type Mesh, MeshRenderer, Node3D } from '../../../scene3d';
import { CacheData } from '../../data/cache-data';
import { GameData } from '../../shared/game-data';
import { MyS3D } from '../../shared/my-s3d';
import { ENEMY_TEAM, rolesOf } from '../../shared/teams';
import { prepareFiles } from '../../testing/content-files';
import { playLive as play, playUntil } from '../../testing/game-time';
import { readSlot, thingOf } from './roles/slot-name';
import { TowerEnenyScript } from './roles/tower-enemy-script';
import { FIGURE_SIZE, type TowerMainRole } from './roles/tower-main-role';
import { TowerSceneUI } from './scene/tower-scene-ui';
import { TowerTouchScript } from './screens/tower-touch-script';
import { afterMeeting } from './testing/winning-orders';
import type { TowerRoomScript } from './towers/tower-room-script';

beforeAll(prepareFiles);

test.each([
  [10, 'enemy_9', 19],
  [10, 'enemy_10', 0],
  [10, 'enemy_11', 0],
  [60, 'enemy_+55', 115],
  [10, 'propwea1_+8', 18],
  [46, 'obstaclesaw_-45', 1],
  [45, 'obstaclesaw_-45', 0],
  [9, 'propwea4_x2', 18],
  [9, 'proptraps_/2', 5],
  [9, 'propwea1_7', 16],
  [9, 'chest1', 9],
])('a hero with the number %i meets %s and has %i afterwards', (hero, name, left) => {
  expect(afterMeeting(readSlot(name)!, hero)).toBe(left);
});

test('the names of slots are parsed', () => {
  expect(readSlot('null')).toBeNull();
  expect(readSlot('player_10')).toEqual({ figure: 0, kind: 'player', value: '10' });
  expect(['obstaclerotate', 'obstaclesaw', 'propwea5', 'chest2', 'door'].map(thingOf)).toEqual([
    3401, 3402, 3408, 3410, 0,
  ]);
});

let tower: TowerSceneUI;

async function open(grade: number): Promise<void> {
  tower?.recScene();
  CacheData.setTowerGrade(grade);
  tower = new TowerSceneUI();
  // Vibration needs the phone app, which is missing here.
  tower.playShort = () => {};
  MyS3D.tower = tower;
  await playUntil(tower.InitP(false));
  await play(100);
}

const finger = (identifier = 1, more: Partial<StagePointerEvent> = {}) =>
  ({
    changedTouches: [{ identifier }],
    stageX: stage.mouseX,
    stageY: stage.mouseY,
    ...more,
  }) as unknown as StagePointerEvent;

function pointAt({ x, y, z }: Vec3, up = 0): void {
  const at = new Vec3(x, y + up, z);
  W.TR3.WorldToScreen2(MyS3D.main!.camera, at, at);
  stage.mouseX = at.x;
  stage.mouseY = at.y;
}

function take(grip = 0.2): void {
  pointAt(tower.role!.transform.position, grip);
  TowerTouchScript.mouseDown(finger());
}

function carryTo(towerNumber: number, room: number): void {
  moveTo(tower.tower_list[towerNumber].rooms[room].sp3.transform.position);
}

/** Moves the finger to a place by way of a point above it, since a short move would count as a tap. */
function moveTo(place: Vec3): void {
  for (const up of [1, 0]) {
    pointAt(place, up);
    TowerTouchScript.mouseMove(finger());
  }
}

const heights = (number: number) =>
  tower.tower_list[number].hp_area.children.map(({ transform }) =>
    Number(transform.localPositionY.toFixed(3)),
  );

test('the rooms of a tower are stacked, the first one in the file on top', async () => {
  await open(6);
  expect(heights(1)).toEqual([3.125, 2.5, 1.875, 1.25, 0.625]);
  expect(rolesOf(ENEMY_TEAM)).toHaveLength(6);
});

test('an emptied room moves to the player’s tower; without enemies the whole tower becomes his', async () => {
  await open(1);
  const [own, enemy] = tower.tower_list;
  const hero = tower.role_sc!;
  const [start, rooms] = LEVELS[0];
  const [upper, lower] = rooms.match(/\d+/g)!.map(Number);
  take();
  carryTo(1, 1);
  TowerTouchScript.mouseUp(finger());
  await play(200);
  take();
  expect(TowerTouchScript.pick_up_cell, 'he has not landed yet').toBeNull();
  await play(2500);
  expect([hero.hp, enemy.rooms.length, own.rooms.length]).toEqual([start + lower, 2, 1]);

  take();
  carryTo(1, 0);
  TowerTouchScript.mouseUp(finger());
  await play(350);
  expect([heights(0), heights(1)]).toEqual([
    [1.875, 1.25, 0.625],
    [1.25, 0.625],
  ]);
  await play(2000);
  expect([hero.hp, enemy.item_id, tower.new_add_tower]).toEqual([start + lower + upper, 0, enemy]);
  expect(own.rooms.map(({ body }) => body!.enabled)).toEqual([false, false]);
  expect(rolesOf(ENEMY_TEAM)).toEqual([]);
});

test.each([
  ['is cancelled', { cancelled: true }],
  ['leaves the panel', { type: 'out' }],
] as const)('only the finger that drags the hero can drop him; when it %s, he returns', async (_, end) => {
  await open(1);
  const start = tower.role!.transform.position.clone();
  take();
  carryTo(1, 0);
  TowerTouchScript.mouseUp(finger(2));
  expect(TowerTouchScript.pick_up_cell).toBe(tower.role_sc);
  TowerTouchScript.mouseUp(finger(1, end));
  await play(1000);
  expect(Vec3.distance(tower.role!.transform.position, start)).toBeLessThan(1e-6);
  expect(tower.role_sc!.hp).toBe(LEVELS[0][0]);
});

test('an enemy who is beaten beside the wall falls into the room, not out of the tower', async () => {
  await open(1);
  const { role, model } = tower.tower_list[1].rooms[1].getEnemy()!;
  const body = W.TR3.Find(model!, 'player')!.addComponent(MeshRenderer);
  body.mesh = { data: { max: [0, 1.5, 0] } } as unknown as Mesh;
  const { transform, parent } = role;
  const feet = parent!.transform.localPositionX;
  expect(feet + 1.5 * FIGURE_SIZE).toBeGreaterThan(0.6);
  role.getComponent(TowerEnenyScript)!.goDead();
  await play(400);
  expect(feet + transform.localPositionX + 1.5 * FIGURE_SIZE).toBeCloseTo(0.5);
});

/** Edges of the number above a figure, in world space, without the empty margin above and below the digits. */
function edgesOf({ tex_num, hp_list }: TowerMainRole) {
  const { position, scale } = tex_num.transform;
  const half = (hp_list.length * 0.075 * scale.x) / 2;
  const top = position.y + 0.56 * scale.y;
  return { left: position.x - half, right: position.x + half, top, bottom: top - 0.085 * scale.y };
}

test('numbers don’t overlap or leave their room, even after the hero has entered it', async () => {
  const faults: string[] = [];
  const look = ({ sp3, enemy_list, player_exist }: TowerRoomScript, when: string) => {
    const others = enemy_list.map((holder) => holder.getComponent(TowerEnenyScript));
    const roles = [player_exist ? tower.role_sc : null, ...others].filter((role) => role?.tex_num.active);
    const all = roles.map((role) => edgesOf(role!));
    const middle = sp3.transform.position.x;
    all.forEach((one, i) => {
      if (one.left < middle - 0.55 || one.right > middle + 0.55) faults.push(`${when}: ${i} leaves the room`);
      for (const other of all.slice(0, i)) {
        const isBeside = one.left >= other.right || other.left >= one.right;
        if (!isBeside && one.top > other.bottom && other.top > one.bottom)
          faults.push(`${when}: ${i} covers another`);
      }
    });
  };
  for (let grade = 1; grade <= LEVELS.length; grade++) {
    await open(grade);
    tower.role_sc!.initGate('100');
    for (const [i, room] of tower.tower_list[1].rooms.entries()) {
      look(room, `level ${grade}, room ${i}`);
      take();
      carryTo(1, i);
      TowerTouchScript.mouseUp(finger());
      clock.clearAll(TowerTouchScript);
      await play(450);
      look(room, `the hero in level ${grade}, room ${i}`);
    }
  }
  expect(faults).toEqual([]);
});

test('numbers grow when there is space for it, and stay above a moving figure', async () => {
  await open(9);
  const hero = tower.role_sc!;
  const alone = hero.numberSize;
  take();
  carryTo(1, 1);
  TowerTouchScript.mouseUp(finger());
  await play(50);
  const { x } = hero.hp_player.transform.localPosition;
  expect([x === 0, hero.tex_num.transform.localPositionX]).toEqual([false, x]);
  await play(300);
  expect(hero.numberSize).toBeLessThan(alone);
  hero.hp = 100;
  tower.tower_list[1].rooms[1].getEnemy()!.goDead();
  await play(200);
  expect(hero.numberSize).toBe(alone);
});

test.each([
  ['weaker', 2, 0, [11, 20]],
  ['stronger', 4, 2, [5, 5]],
] as const)(
  'a tap on the hero starts a fight in his room only if the enemy is weaker: %s',
  async (_, grade, room, expected) => {
    await open(grade);
    const hero = tower.role_sc!;
    take();
    carryTo(1, room);
    const numbers: number[] = [];
    for (const _press of expected) {
      TowerTouchScript.mouseUp(finger());
      await play(2500);
      numbers.push(hero.hp);
      take();
    }
    expect([numbers, TowerTouchScript.pick_up_cell]).toEqual([expected, hero]);
  },
);

test('calls without an event use the pointer’s position', async () => {
  await open(1);
  const room = tower.tower_list[1].rooms[0].sp3;
  pointAt(tower.role!.transform.position, 0.2);
  TowerTouchScript.mouseDown();
  pointAt(room.transform.position);
  TowerTouchScript.mouseMove();
  TowerTouchScript.mouseUp();
  expect(tower.role!.parent).toBe(room);
});

test('the hero is seen and lands in the room under the finger, which is green, wherever he was touched', async () => {
  await open(6);
  const { rooms } = tower.tower_list[1];
  const floors = rooms.map((room) => vi.spyOn(room, 'refreshPlane'));
  const roomAround = (height: number) =>
    rooms.findIndex(({ sp3 }) => Math.abs(sp3.transform.position.y - height) <= 0.625 / 2);
  const lowest = rooms[rooms.length - 1].sp3.transform.position;
  const landed: number[] = [];
  for (let height = lowest.y - 0.3; height < rooms[0].sp3.transform.position.y + 0.3; height += 0.15) {
    take([0.05, 0.2, 0.5][landed.length % 3]);
    moveTo(new Vec3(lowest.x, height, lowest.z));
    const seen = roomAround(tower.role!.transform.position.y + 0.2);
    const green = floors.findIndex(({ mock }) => mock.lastCall?.[0] === 1);
    TowerTouchScript.mouseUp(finger());
    // Cancels the encounter that the drop has started.
    clock.clearAll(TowerTouchScript);
    await play(500);
    const room = rooms.findIndex(({ sp3 }) => sp3 === tower.role!.parent);
    const meant = roomAround(height);
    expect([room, green, seen], `finger at ${height}`).toEqual([meant, meant, meant]);
    landed.push(room);
  }
  expect(new Set(landed)).toEqual(new Set(rooms.keys()));

  // After a tap, which moves the finger only a little, the hero stays in his room.
  take();
  stage.mouseY -= 10;
  TowerTouchScript.mouseMove(finger());
  TowerTouchScript.mouseUp(finger());
  expect(tower.role!.parent).toBe(rooms[0].sp3);
});

test('the next level starts with the first camera, not with the close-up after a victory', async () => {
  await open(1);
  tower.showVrturCamera(3);
  tower.gameReset();
  expect(tower.CM!.children.map(({ active }) => active)).toEqual([true, false, false, false]);
  await play(100);
});

test('a pending encounter is cancelled when the level is left', async () => {
  await open(1);
  take();
  carryTo(1, 1);
  TowerTouchScript.mouseUp(finger());
  tower.recScene();
  await play(3000);
  expect([CacheData.getTowerGrade(), GameData.istouch]).toEqual([1, true]);
});

test('`done` is called once when the rooms are filled, and not after the level was left', async () => {
  await open(1);
  const told: string[] = [];
  const build = () => {
    tower.addRole(() => told.push('hero'));
    const all = () => told.push(tower.tower_list.map(({ rooms }) => rooms.length).join());
    return tower.assembleMap(all);
  };
  await playUntil(build());
  expect(told.splice(0)).toEqual(['hero', '1,2']);
  const left = build();
  tower.build.over = true;
  await playUntil(left);
  expect(told).toEqual(['hero']);
});

test('a model’s shadow becomes visible when a figure gets the model', async () => {
  await open(1);
  const hero = tower.role_sc!;
  const enemy = rolesOf(ENEMY_TEAM)[0].getComponent(TowerEnenyScript)!;
  // No figure in this level uses this model, so its pool has only the instance that is created here: `changeModel` gets
  // it below.
  const rare = 2001;
  const other = W.Mem.g<Node3D>({ id: rare });
  await playUntil(other);
  const shadows = [hero.model!, enemy.model!, (await other)!].map((model) => {
    const shadow = model.addChild(new Node3D());
    shadow.name = 'shadow';
    shadow.active = false;
    return shadow;
  });
  hero.init(hero.model!, 0, enemy.belong_room, '10');
  enemy.init(enemy.model!, 1, enemy.belong_room, '3');
  expect(shadows.map(({ active }) => active)).toEqual([true, true, false]);
  W.Mem.rec(await other, { self: true });
  hero.changeModel(rare);
  await play(100);
  expect([hero.shadow === shadows[2], shadows[2].active]).toEqual([true, true]);
});
