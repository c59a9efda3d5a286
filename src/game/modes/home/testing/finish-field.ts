import { node } from '../../../../content/kit/tree';
import { PIECES, PieceFile } from '../../../../content/runner/pieces';
import { sceneTree } from '../../../../content/scenes/scene-tree';
import { STAGES } from '../../../../content/scenes/stages';
import { SOLDIER_MODELS } from '../../../../content/soldiers/models';
import { soldierTree } from '../../../../content/soldiers/soldier-tree';
import { loader } from '../../../../engine';
import * as W from '../../../../framework';
import { buildHierarchy, type Node3D, type NodeRecord } from '../../../../scene3d';
import { UIComponent } from '../../../../ui';
import type { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { holdTime } from '../../../testing/game-time';
import { startNewPlayer } from '../../../testing/new-player';
import { LevelBuild } from '../../level-build';
import { FinishScript } from '../arena/finish-script';
import { SPDockScript } from '../arena/sp-dock-script';
import { Synthetic } from '../board/synthetic';
import type { HomeMode, HomeScreen } from '../home-mode';

export { play } from '../../../testing/game-time';

const SCENE = 30000;
const ARENA = 4002;
const BULLET = 3101;

holdTime();
W.Lao.i();
W.Lao.sp3();
W.Lao.sc3();

const fileOf = (id: number) => `${id}.${id === SCENE ? 'ls' : 'lh'}`;
const files = { mesh: 'a', poses: 'b', weaponMesh: 'c', material: (name: string) => name };

function trees(): Map<number, NodeRecord> {
  const effects = [6002, 6013, 6016, ...Array.from({ length: 9 }, (_, i) => 6004 + i)];
  return new Map([
    ...SOLDIER_MODELS.map((model) => [model.id, soldierTree(model, [], files)] as const),
    ...effects.map((id) => [id, node(`effect_${id}`)] as const),
    [SCENE, sceneTree('', STAGES.find(({ id }) => id === SCENE)!)],
    ...[BULLET, ARENA].map((id) => [id, PIECES[id](new PieceFile(id))] as const),
  ]);
}

/** Record of the sounds that a test battle has played and the results that it has reported. */
export interface Asked {
  sounds: number[];
  results: string[];
}

/** Opens a level at its finish, with the real arena, docks, soldiers and camera. */
export function openField(level: Partial<MyDramaTemp> = {}): { home: HomeMode; asked: Asked; arena: Node3D } {
  startNewPlayer();
  const models = trees();
  W.LM.init({
    m2: {},
    sub: { spc: [3, 'start', 'test/'] },
    rl: [...models.keys()].map((id) => [id, 3, fileOf(id), 0, 0, 0]),
  });
  for (const [id, record] of models) loader.put(`test/${fileOf(id)}`, buildHierarchy(record));

  MyS3D.cleanTrust(W.S3T.MAIN);
  for (const pools of W.Mem.pools) pools.clear();
  W.Mem.ready.clear();
  const { scene3D: scene } = borrow(SCENE, () => MyS3D.bu({ rid: SCENE }, W.S3T.MAIN, null))!;

  const asked: Asked = { sounds: [], results: [] };
  const home = makeHome(level, asked);
  MyS3D.g = home;
  GameData.resetLevelFlags();
  Synthetic.reset();
  const atFinish = { isFinish: true, game_merge: true, game_start: true };
  Object.assign(GameData, { ...atFinish, Auto_Merge: false, save_date_list: [] });
  const arena = borrow(ARENA, (piece) => scene.addChild(piece));
  home.spdock_scr = W.Comp.auto(arena, SPDockScript, true);
  home.finish_sc = W.Comp.auto(arena, FinishScript, true);
  home.finish_sc.addEnemy();
  Synthetic.initBtn();
  return { home, asked, arena };
}

/** Takes a node from its pool and returns the result of `take`, which is called at once, as all files are loaded. */
export function borrow<T>(id: number, take: (piece: Node3D) => T): T {
  let taken!: T;
  W.Mem.G({ id }, null, (piece: Node3D) => {
    taken = take(piece);
  });
  return taken;
}

function makeHome(level: Partial<MyDramaTemp>, { sounds, results }: Asked): HomeMode {
  const screen = Object.assign(new UIComponent(), {
    banner_sp: null,
    merge_panel: new UIComponent(),
    arrow_tip: new UIComponent(),
    showHint: () => {},
    openWinUI: () => results.push('won'),
    openFailUI: () => results.push('lost'),
  });
  const mArmy = new W.ArmyM();
  mArmy.addTeam([0]);
  mArmy.addTeam([1]);
  const home = {
    screen: screen as unknown as HomeScreen,
    mArmy,
    build: new LevelBuild(),
    drame_Temp: { fl: ['1', '1'], bl: ['1', '1'], enum: ['2', '1'], ...level },
    playSound: (id: number) => sounds.push(id),
    playShort: () => {},
    playWinEffect: () => results.push('effect'),
    onBtnAdd: (rid: number, dock?: { index: number } | null, kind?: 'nul') =>
      Synthetic.addCell(rid, dock?.index ?? -1, kind),
  };
  return home as unknown as HomeMode;
}
