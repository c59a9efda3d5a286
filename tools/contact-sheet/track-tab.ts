import { bootSection } from '../../src/content/boot-data/boot-section';
import { FIRST_LEVEL, resourcePath } from '../../src/content/registry';
import { STAGES } from '../../src/content/scenes/stages';
import { clock, Vec3 } from '../../src/engine';
import * as W from '../../src/framework';
import { HexagonArmyCore } from '../../src/game/modes/home/crowd/hexagon-army-core';
import { SOLDIER_SIZE } from '../../src/game/modes/home/roles/soldier-size';
import { CHARACTERS, GateSideScript } from '../../src/game/modes/home/track/gate-side-script';
import { enemyAt, PIECES, pieceAt } from '../../src/game/modes/home/track/marker-names';
import { changeEnemyMat } from '../../src/game/shared/soldier-looks';
import { Animator, type Node3D, type Scene3D } from '../../src/scene3d';
import { dressStage, showOnly } from './home-stage';
import { loadTree, Studio } from './studio';
import { entry, type Tab } from './tab';
import { takeShot } from './take-shot';

const SCENE = 30000;
const FINISH = 4002;

const trees = new Map<number, Promise<Node3D | null>>();

async function piece(id: number): Promise<Node3D | null> {
  const known = trees.get(id) ?? loadTree(resourcePath(id));
  trees.set(id, known);
  return (await known)?.clone() ?? null;
}

/**
 * Shows a level during the run, with all objects on the track and a crowd. Query parameters:
 * - `level`: number of the level
 * - `z`: distances of the crowd from the start, separated by commas
 * - `x`: offset of the crowd from the middle of the track
 * - `crowd`: number of soldiers in the crowd
 * - `theme`: 0 to 2
 * - `shot`: index of the camera: 0 for the run, 1 for the finish
 * - `view=pieces`: shows each kind of track object instead of a level
 */
export const trackTab: Tab = {
  name: 'track',
  async show(area, query) {
    const number = (name: string, usual: number) => Number(query.get(name) ?? usual);
    const studio = new Studio();
    await prepareDigits();
    if (query.get('view') === 'pieces') return showPieces(area, studio);
    const scene = (await loadTree(resourcePath(SCENE))) as Scene3D;
    scene.running = true;
    await dressStage(scene, number('theme', 1));
    const level = (await piece(FIRST_LEVEL.runner + number('level', 1) - 1))!;
    scene.addChild(level);
    await furnish(level, number('theme', 1));
    const crowd = await addCrowd(scene, number('crowd', 12));
    for (let i = 0; i < 40; i++) scene.runAnimators(0.05);
    const shot = STAGES.find(({ id }) => id === SCENE)!.shots[number('shot', 0)];
    for (const z of (query.get('z') ?? '0').split(',').map(Number)) {
      crowd.transform.localPosition = new Vec3(number('x', 0), 0, z);
      entry(area, `z ${z}`, studio.picture(360, 640, scene, takeShot(scene, shot, z)));
    }
  },
};

/** Example operations for the gates, to be appended to the names of these track objects. */
const SIGNS: Record<string, string[]> = { multiplyparent0: ['_-5_x3'], multiplyparent1: ['_+10', '_/2'] };

async function showPieces(area: HTMLElement, studio: Studio): Promise<void> {
  for (const name of PIECES.flatMap(({ word }) => (SIGNS[word] ?? ['']).map((sign) => word + sign))) {
    const made = await piece(pieceAt(name));
    if (!made) continue;
    studio.scene.addChild(made);
    W.TR3.SetTR(made, { lp: 0, le: [0, name === 'spikeobstacle' ? 90 : 0, 0] });
    setGates(made, name);
    studio.scene.runAnimators(0.5);
    studio.look(new Vec3(0, 4.2, -9), new Vec3(0, 0.4, 0), name.includes('parent0') ? 60 : 40);
    entry(area, name, studio.picture(240, 200));
    made.removeSelf();
  }
}

/** Labels each gate with its operation from the marker's name. */
function setGates(made: Node3D, marker: string): void {
  if (!marker.startsWith('multiply')) return;
  const [, ...operations] = marker.split('_');
  W.TR3.FindMul(made, ['gate'], true).forEach((gate, i) => {
    W.Comp.auto(gate, GateSideScript, true).initGate(operations[i]);
  });
}

async function prepareDigits(): Promise<void> {
  W.LM.init(bootSection('sheet'));
  for (const id of CHARACTERS) W.Mem.setMenu({ id }, { snc: 1, li: 1 });
  await new Promise<void>((done) => W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, done));
  clock.scale = 1;
}

async function furnish(level: Node3D, theme: number): Promise<void> {
  for (const marker of level.getChildByName('hp')!.children) {
    const made = await piece(pieceAt(marker.name));
    if (!made) continue;
    W.TR3.addChild(marker, made);
    setGates(made, marker.name);
  }
  for (const marker of level.getChildByName('hp_enemy')!.children) {
    const enemy = await piece(enemyAt(marker.name));
    if (!enemy) continue;
    W.TR3.addChild(marker, enemy);
    W.TR3.SetTR(enemy, { ls: SOLDIER_SIZE });
    changeEnemyMat(enemy);
  }
  const arena = await piece(FINISH);
  if (!arena) return;
  level.getChildByName('finish')!.addChild(arena);
  showOnly(arena.getChildByName('env')!, theme);
}

async function addCrowd(scene: Scene3D, count: number): Promise<Node3D> {
  const root = (await piece(1000))!;
  scene.addChild(root);
  W.TR3.SetTR(root, { ls: SOLDIER_SIZE });
  const { pos_list } = new HexagonArmyCore(1);
  for (let i = 0; i < count; i++) {
    const soldier = await piece(1001);
    if (!soldier) break;
    root.addChild(soldier);
    soldier.transform.localPosition = pos_list[i];
    const animator = soldier.getChildAt(0).getComponent(Animator);
    animator?.play('run');
    animator?.advance(i * 0.13);
  }
  return root;
}
