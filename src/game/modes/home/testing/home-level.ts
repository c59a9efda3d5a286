import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { playLive, playUntil } from '../../../testing/game-time';
import { LevelBuild } from '../../level-build';
import type { PlayerComp } from '../crowd/player-comp';
import type { HomeMode } from '../home-mode';
import { addMember, addMembers, buildCrowd, upgradeCrowd } from '../scene/crowd-members';
import type { HomeSceneUI } from '../scene/home-scene-ui';
import { MapScript } from '../track/map-script';

const SCENE = 30000;

/** Mock of the Home scene for tests of the track. It has no real screens. */
export class TestHome {
  readonly mArmy = new W.ArmyM();
  readonly build = new LevelBuild();
  readonly max_role_num = 60;
  readonly shown: string[] = [];
  role: Node3D | null = null;
  role_sc: PlayerComp | null = null;
  map_sc: MapScript | null = null;
  readonly screen = {
    node: { visible: true },
    showMerge: () => this.shown.push('merge'),
    showHint: () => {},
    openFailUI: () => this.shown.push('fail'),
    openWinUI: () => this.shown.push('win'),
  };

  playSound(): void {}
  playShort(): void {}
  showVrturCamera(index: number): void {
    this.shown.push(`camera ${index}`);
  }
  addRoles(count: number): void {
    addMembers(this as unknown as HomeSceneUI, count);
  }
  ResModel(): void {
    upgradeCrowd(this as unknown as HomeSceneUI);
  }

  /** Builds a level with a crowd of `members` soldiers at its start. */
  static async open(level: number, members = 1): Promise<{ home: TestHome; map: Node3D; crowd: PlayerComp }> {
    GameData.resetLevelFlags();
    GameData.game_start = true;
    const home = new TestHome();
    MyS3D.g = home as unknown as HomeMode;
    home.mArmy.addTeam();
    home.mArmy.addTeam();
    const scene = W.Mem.g({ id: SCENE });
    await playLive(100);
    await scene;
    MyS3D.cleanTrust(W.S3T.MAIN);
    const stage = MyS3D.bu({ rid: SCENE }, W.S3T.MAIN, null)!;
    const crowd = buildCrowd(home as unknown as HomeSceneUI);
    await playLive(100);
    await crowd;
    for (let i = 1; i < members; i++) addMember(home as unknown as HomeSceneUI);
    const file = home.build.g(30000 + level);
    await playLive(100);
    const map = (await file)!;
    stage.scene3D.addChild(map);
    const track = W.Comp.auto(map, MapScript, true);
    home.map_sc = track;
    await playUntil(
      new Promise<void>((done) => {
        track.initMap(() => track.addFinish(() => track.addEnemy(done)));
      }),
    );
    // `addEnemy` calls back as soon as the last marker has its enemy; the enemies of other markers may still be
    // loading.
    await playLive(200);
    return { home, map, crowd: home.role_sc! };
  }
}
