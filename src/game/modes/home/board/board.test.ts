import { beforeEach, describe, expect, it } from 'vitest';
import { SOLDIER_MODELS } from '../../../../content/soldiers/models';
import { stage } from '../../../../display';
import { loader, Vec3 } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import { type Mesh, MeshRenderer } from '../../../../scene3d';
import { type PackageFile, packPackage, root, UIComponent } from '../../../../ui';
import { CacheData } from '../../../data/cache-data';
import type { RoleTemp } from '../../../data/design-rows';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import type { HomeMode } from '../home-mode';
import { SOLDIER_SIZE } from '../roles/soldier-size';
import { HomeSceneUI } from '../scene/home-scene-ui';
import { openField, play } from '../testing/finish-field';
import { dropOn, equalPair } from './merge-pairs';
import { Synthetic } from './synthetic';

let home: HomeMode;
function openBoard(): void {
  home = openField().home;
  CacheData.set('near_level', 14);
  CacheData.set('far_level', 14);
  down.clear();
}
beforeEach(openBoard);

const docks = () => home.spdock_scr!.dock_list;
/** Resource id of each soldier on the board, by dock. */
const board = () =>
  Object.fromEntries(Synthetic.cells.map(({ dock, role_temp }) => [dock.index, role_temp.rid]));

/** Ids of the fingers that are down. */
const down = new Set<number>();

function point(type: string, at: Vec3, finger = 1, cancelled = false): void {
  const seen = new Vec3();
  W.TR3.WorldToScreen2(MyS3D.main!.camera, at, seen);
  if (type === 'down') down.add(finger);
  if (type === 'up') down.delete(finger);
  const touches = [...down].map((identifier) => ({ identifier }));
  const changedTouches = [{ identifier: finger }];
  const event = { changedTouches, touches, cancelled, stageX: seen.x, stageY: seen.y };
  home.screen!.merge_panel!.fire(type, event);
  play(16);
}
function drag(from: number, to: number | Vec3): void {
  const end = typeof to === 'number' ? docks()[to].pos : to;
  point('down', docks()[from].pos);
  point('move', end);
  point('up', end);
}
/** Middle of the delete plate, and its edge next to the board. */
const PLATE = new Vec3(0, 0, 11.9);
const PLATE_EDGE = new Vec3(0, 0, 11);

/** Point on the soldier at a dock. `part` is the height of the point, as a fraction of the soldier's height. */
function onFigure(dock: number, part: number): Vec3 {
  const cell = Synthetic.cells.find((one) => one.dock.index === dock)!;
  const { pos } = cell.dock;
  const [, height] = SOLDIER_MODELS.find(({ id }) => id === cell.role_temp.rid)!.box;
  return new Vec3(pos.x, pos.y + part * height * SOLDIER_SIZE, pos.z);
}

describe('dragging on the merge board', () => {
  it('merges equal soldiers; others are swapped, moved or returned', () => {
    for (const rid of [1001, 1001, 2001, 1002]) home.onBtnAdd(rid);
    drag(2, 7);
    play(100);
    drag(3, 7);
    expect(board()).toEqual({ 0: 1001, 1: 1001, 3: 2001, 7: 1002 });
    drag(7, new Vec3(0, 0, 1.5));
    expect(board()).toMatchObject({ 7: 1002 });
    play(100);
    drag(0, 1);
    expect(GameData.isMerge).toBe(true);
    // Soldiers who are merging can't be dragged, and no other soldier can be dropped on them or on their docks.
    drag(7, 1);
    drag(1, 12);
    drag(3, 0);
    expect(docks()[0].isFree()).toBe(false);
    play(400);
    expect([board(), GameData.isMerge]).toEqual([{ 1: 1002, 3: 2001, 7: 1002 }, false]);
    drag(7, 1);
    play(416);
    expect(board()).toEqual({ 1: 1003, 3: 2001 });
    expect(docks().filter((dock) => !dock.isFree())).toHaveLength(2);
  });

  it('uses the current pointer position if there is no event', () => {
    home.onBtnAdd(1001);
    const go = (dock: number) => {
      const seen = new Vec3();
      W.TR3.WorldToScreen2(MyS3D.main!.camera, docks()[dock].pos, seen);
      Object.assign(stage, { mouseX: seen.x, mouseY: seen.y });
    };
    go(0);
    Synthetic.mouseDown();
    go(7);
    Synthetic.mouseMove();
    expect(Synthetic.new_dock).toBe(docks()[7]);
    Synthetic.mouseUp();
    expect([board(), Synthetic.new_dock]).toEqual([{ 7: 1001 }, null]);
  });

  const [feet, body, hat] = [0.05, 0.5, 0.95];
  it.each(
    [feet, body, hat].flatMap((from) =>
      [feet, body, hat].flatMap((to) => [0, 5, 10].map((row) => [from, to, row] as const)),
    ),
  )(
    'merges a soldier picked up at %d of his height and dropped at %d of the other one, in the row of dock %d',
    (from, to, row) => {
      for (const rid of [2002, 1013]) {
        openBoard();
        for (const dock of [row, row + 1]) home.onBtnAdd(rid, docks()[dock]);
        // Adds two soldiers in the row behind, who are partly covered by the hats of the first two.
        for (const dock of [row - 5, row - 4]) if (dock >= 0) home.onBtnAdd(1004, docks()[dock]);
        point('down', onFigure(row, from));
        point('move', onFigure(row + 1, to));
        point('up', onFigure(row + 1, to));
        play(450);
        expect(board()).toMatchObject({ [row + 1]: rid + 1 });
        expect(board()[row]).toBeUndefined();
      }
    },
  );

  it('picks up a small soldier by his hat, visible above a big one', () => {
    home.onBtnAdd(1001, docks()[1]);
    home.onBtnAdd(1008, docks()[6]);
    play(200);
    point('down', onFigure(1, 0.8));
    point('move', docks()[12].pos);
    point('up', docks()[12].pos);
    expect(board()).toEqual({ 6: 1008, 12: 1001 });
  });

  it('does not move a soldier who is only tapped', () => {
    for (const dock of [5, 10]) home.onBtnAdd(1001, docks()[dock]);
    for (const type of ['down', 'up']) point(type, onFigure(10, hat));
    play(416);
    expect(board()).toEqual({ 5: 1001, 10: 1001 });
  });

  it('returns the soldier when the touch is cancelled', () => {
    for (const dock of [0, 1]) home.onBtnAdd(1001, docks()[dock]);
    for (const end of [PLATE, docks()[1].pos, docks()[9].pos]) {
      point('down', docks()[0].pos);
      point('move', end);
      point('up', end, 1, true);
      play(416);
      expect(board()).toEqual({ 0: 1001, 1: 1001 });
    }
  });

  it('ignores a second finger while the first one holds a soldier', () => {
    for (const rid of [1001, 1002]) home.onBtnAdd(rid);
    point('down', docks()[0].pos);
    point('down', docks()[1].pos, 2);
    for (const type of ['move', 'up']) point(type, docks()[9].pos, 2);
    point('move', docks()[7].pos);
    point('up', docks()[7].pos);
    play(100);
    expect(board()).toEqual({ 1: 1002, 7: 1001 });
  });

  it('deletes soldiers on the plate, except super soldiers, and then places one owed to the player', () => {
    for (const kind of ['nul', 'videomax'] as const) home.onBtnAdd(1014, null, kind);
    CacheData.set('up_unused_role', 1);
    drag(1, PLATE);
    expect(board()).toEqual({ 0: 1014, 1: 1014 });
    drag(0, PLATE);
    play(16);
    expect(board()).toEqual({ 0: 1002, 1: 1014 });
    expect(CacheData.getCellDate()).toEqual([{ index: -1, rid: 1002 }]);
    // Drags so fast that there is no move event between touching down and lifting.
    const place = docks()[0].pos;
    point('down', place);
    point('up', PLATE_EDGE);
    expect(board()).toEqual({ 1: 1014 });
  });

  it.each([1001, 1008, 1014, 2014])(
    'deletes on the plate behind soldier %d, with whom merging still works',
    (rid) => {
      home.onBtnAdd(rid, docks()[2]);
      home.onBtnAdd(2003, docks()[7]);
      home.onBtnAdd(rid, docks()[12]);
      play(200);
      for (const end of [new Vec3(0, 0, 12.9), PLATE_EDGE]) {
        point('down', onFigure(7, 0.5));
        play(300);
        point('move', end);
        point('up', end);
        play(200);
        expect(board()).toEqual({ 2: rid, 12: rid });
        home.onBtnAdd(2003, docks()[7]);
        play(200);
      }
      if (rid % 1000 === 14) return;
      point('down', onFigure(12, 0.5));
      play(300);
      point('move', onFigure(2, 0.3));
      point('up', onFigure(2, 0.3));
      play(450);
      expect(board()).toEqual({ 2: rid + 1, 7: 2003 });
    },
  );

  it.each([
    ['tall', 2.4, 2.5],
    ['small', 1.3, 1.3 * SOLDIER_SIZE],
  ])('keeps a %s soldier from covering the plate while another one is held', (_, height, low) => {
    const stand = (dock: number) => {
      home.onBtnAdd(1001, docks()[dock]);
      const { owner } = Synthetic.cells.find((cell) => cell.dock.index === dock)!;
      const figure = W.TR3.Find(owner, 'player')!.getComponent(MeshRenderer)!;
      figure.mesh = { data: { max: [0, height, 0] } } as unknown as Mesh;
      return () => owner.transform.localScale.y * height;
    };
    const [inTheWay, beside] = [2, 1].map(stand);
    home.onBtnAdd(2003, docks()[7]);
    play(200);
    point('down', docks()[7].pos);
    play(170);
    expect([inTheWay(), beside()]).toEqual([low, height * SOLDIER_SIZE].map((one) => expect.closeTo(one)));
    point('up', docks()[7].pos);
    play(170);
    expect(inTheWay()).toBeCloseTo(height * SOLDIER_SIZE);

    // A soldier who is added in front of the delete plate during a drag shrinks, too.
    drag(2, PLATE);
    point('down', docks()[7].pos);
    const newcomer = stand(2);
    play(400);
    expect(newcomer()).toBeCloseTo(low);

    // A drop on the soldier's hat counts as a drop on him, not on the delete plate behind the hat.
    const { x, z } = docks()[2].pos;
    for (const type of ['move', 'up']) point(type, new Vec3(x, 0.97 * low, z));
    expect(board()).toMatchObject({ 2: 2003, 7: 1001 });
  });

  it('does nothing once the battle has begun', () => {
    for (const rid of [1001, 1001]) home.onBtnAdd(rid);
    GameData.Auto_Merge = true;
    point('down', docks()[0].pos);
    point('move', docks()[9].pos);
    for (const begins of [false, true]) expect(home.finish_sc!.startBattle()).toBe(begins);
    play(16);
    point('up', docks()[9].pos);
    drag(0, 1);
    Synthetic.AutoMerge();
    expect([board(), GameData.isMerge]).toEqual([{ 0: 1001, 1: 1001 }, false]);
  });
});

describe('the automatic merge', () => {
  it('merges eight soldiers into one, a pair of each type at a time', () => {
    for (let i = 0; i < 8; i++) home.onBtnAdd(1001);
    for (let i = 0; i < 2; i++) home.onBtnAdd(2001);
    CacheData.set('unused_role', 1);
    GameData.Auto_Merge = true;
    Synthetic.AutoMerge();
    const counts: number[] = [];
    for (let i = 0; i < 8; i++) {
      play(704);
      counts.push(Synthetic.cells.length);
    }
    // After the first merge, the soldier owed to the player gets a dock.
    expect(counts).toEqual([9, 8, 7, 6, 5, 4, 3, 3]);
    expect(Object.values(board()).sort()).toEqual([1001, 1004, 2002]);
    expect(GameData.isMerge).toBe(false);
    expect(home.mArmy.getTeamByID(0)!.role_list).toHaveLength(3);
  });

  it('leaves nothing behind when the level ends during a merge', () => {
    for (let i = 0; i < 2; i++) home.onBtnAdd(1001);
    GameData.Auto_Merge = true;
    Synthetic.AutoMerge();
    play(300);
    Synthetic.missing.push({ index: 9, rid: 1002 });
    home.build.over = true;
    new HomeSceneUI().recScene();
    play(1000);
    expect([GameData.isMerge, Synthetic.cells, Synthetic.missing]).toEqual([false, [], []]);
  });
});

it('opens a screen for a soldier of a new level, once the player holds nobody', () => {
  const shown: number[] = [];
  class Unlock extends UIComponent {
    initData(row: RoleTemp): void {
      shown.push(row.rid);
    }
  }
  const items: PackageFile['items'] = { Main: { kind: 'component', width: 1, height: 1, parts: [] } };
  const file = packPackage({ layout: { name: 'Unlock', items }, atlases: [] });
  loader.put('res/atlas/fgui/Unlock.bin', file.buffer);
  FGUI.bind(['res/atlas/fgui/Unlock/Main', Unlock]);
  CacheData.set('near_level', 1);
  for (let i = 0; i < 4; i++) home.onBtnAdd(1001);
  drag(0, 1);
  point('down', docks()[2].pos);
  play(1000);
  expect([shown, Synthetic.isHolding]).toEqual([[], true]);
  point('move', docks()[3].pos);
  point('up', docks()[3].pos);
  expect(shown).toEqual([1002]);
  play(416);
  expect([shown, CacheData.get('near_level'), CacheData.get('far_level')]).toEqual([[1002], 2, 14]);

  // If the player starts the battle while he holds a soldier, the screen for a new soldier opens first.
  home.onBtnAdd(1001);
  drag(1, 3);
  point('down', docks()[0].pos);
  play(1000);
  const tries = [0, 1].map(() => {
    const begins = home.finish_sc!.startBattle();
    play(16);
    return [begins, ...shown];
  });
  expect(tries).toEqual([
    [false, 1002, 1003],
    [true, 1002, 1003],
  ]);
  for (const screen of [...root.children]) screen.dispose();
});

describe('merge rules', () => {
  const cell = (level: number, type = 1, atHome = true) => ({ level, type, atHome, max_level: 14 });

  it.each([
    ['an empty dock', true, null, 'move'],
    ['a dock to which a soldier is moving', false, null, 'back'],
    ['an equal one', false, cell(2), 'merge'],
    ['an equal one that is merging', false, cell(2, 1, false), 'back'],
    ['another level', false, cell(3), 'swap'],
    ['another type', false, cell(2, 2), 'swap'],
  ])('a soldier dropped on %s', (_name, isFree, other, result) => {
    expect(dropOn(cell(2), isFree, other)).toBe(result);
  });

  it('soldiers of the highest level are swapped, not merged', () => {
    expect(dropOn(cell(14), false, cell(14))).toBe('swap');
  });

  it('only soldiers of equal level make a pair, and only if both may merge', () => {
    const levels = (cells: { level: number; atHome: boolean }[]) =>
      equalPair(cells, ({ atHome }) => atHome)?.map(({ level }) => level) ?? null;
    expect(levels([cell(3), cell(1), cell(3), cell(2)])).toEqual([3, 3]);
    expect(levels([cell(1, 1, false), cell(2), cell(1)])).toBeNull();
  });
});
