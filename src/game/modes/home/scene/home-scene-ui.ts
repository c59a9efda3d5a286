import { clock, Tween, Vec3 } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import type { Material, Node3D } from '../../../../scene3d';
import { packages } from '../../../../ui';
import type { MyDramaTemp } from '../../../data/my-drama-temp';
import { ScreenBinders } from '../../../screens/screen-binders';
import { SwitchM0 } from '../../../settings/switch-m0';
import { afterFirstLevel, endStart, isStarting } from '../../../shared/first-level';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { playRoleSound } from '../../../shared/role-voices';
import type { LevelBuild } from '../../level-build';
import { ModeScene } from '../../mode-scene';
import { coverAndOpen, TRANSITION } from '../../mode-switch';
import { firstMode, MODES } from '../../modes';
import type { FinishScript } from '../arena/finish-script';
import type { SPDockScript } from '../arena/sp-dock-script';
import { Synthetic } from '../board/synthetic';
import type { PlayerComp } from '../crowd/player-comp';
import type { CellKind, HomeMode } from '../home-mode';
import { HomeUI } from '../screens/home-ui';
import type { MapScript } from '../track/map-script';
import { fillBoard, saveBoard, takeOverBoard } from './board-record';
import { BLENDS, FINISH_CAMERA, TRACK_CAMERA } from './cameras';
import { addMember, addMembers, buildCrowd, upgradeCrowd } from './crowd-members';
import { FIXED_PIECES, fetchLevel, MATERIALS, prepareRun, SCREENS } from './home-content';
import { buildBackdrop, buildTrack } from './level-pieces';
import { takeLevel } from './next-level';
import { buySoldier, payForSoldier, takePaidSoldier } from './soldier-sale';
import { voiceOf } from './soldier-voices';

const LOADING_MUSIC = 50001;
/** The loading music isn't restarted if it was requested less than this many milliseconds ago. */
const MUSIC_REST = 1000;
/** Index of the sounds in `LM._SPS2`, which has the load state of each group of files. */
const SOUNDS = 6;

/** Closes the loading screen, which covers the game until the first level is built. */
function uncoverGame(): void {
  MyS3D.refreshLoadProBar();
  MyS3D.endLoadProBar();
  FGUI.close(ScreenBinders.Loading.LoadingUI.Path);
}

/** Opens the War or Tower mode and returns true, if the remote switch `MainSwitch` says that the game starts there. */
function openOtherFirst(): boolean {
  const first = firstMode(SwitchM0.MainSwitch);
  if (first === 'home') return false;
  coverAndOpen(MODES[first].scene);
  uncoverGame();
  return true;
}

/** The Home mode: the crowd's run, the merge board and the battle. */
export class HomeSceneUI extends ModeScene implements HomeMode {
  static readonly SCENE_NAME = MODES.home.scene;

  /** Highest number of crowd members. */
  max_role_num = 60;
  /** Resource id of the next crowd member's model. */
  init_rid = 1001;
  /** Wall-clock time at which the loading music was last requested. */
  last_player_time = 0;
  is_sound_loaded = false;
  /**
   * Row of the current level in the level table. Stored, because after the table's last level each look-up returns
   * another random row.
   */
  drame_Temp!: MyDramaTemp;
  role: Node3D | null = null;
  role_sc: PlayerComp | null = null;
  map: Node3D | null = null;
  map_sc: MapScript | null = null;
  /** The arena at the end of the track, with the docks of the merge board. */
  finish: Node3D | null = null;
  finish_sc: FinishScript | null = null;
  spdock_scr: SPDockScript | null = null;

  protected readonly stageRecord: W.StageRecord = {
    rid: FIXED_PIECES.stage,
    fog: true,
    fc: new W.V3C(223, 248, 255),
    fs: 100,
    fr: 175,
  };
  protected override readonly winEffect = { id: 6001, place: new Vec3(0, 0, -15) };

  constructor() {
    super();
    if (W.LM._SPS2[SOUNDS] === W.GroupState.present) this.playLoadingMusic();
    else this.awaitSounds();
  }

  get screen(): HomeUI | null {
    return HomeUI.instance;
  }
  /** Parent node of the docks. */
  get DockMG(): Node3D | null {
    return this.spdock_scr?.DockMG ?? null;
  }

  override onOpened(param?: unknown): void {
    super.onOpened(param);
    MyS3D.g = this;
    if (this.is_sound_loaded) this.playLoadingMusic();
    takeOverBoard();
    fetchLevel();
    this.openWith(param, MATERIALS, () => this.loadOpen(SCREENS));
  }

  override onDisable(): void {
    super.onDisable();
    MyS3D.g = null;
  }

  /** Opens the screen and the first level, unless the game begins in another mode. */
  loadOpen(screens: string[]): void {
    packages.load(screens, () => {
      if (GameData.isload && openOtherFirst()) return;
      this.openScreen(HomeUI.Path, () => this.loadOpen(screens));
    });
  }

  override showVrturCamera(index: number): void {
    this.lookThrough(index, BLENDS[index] ?? 0, index === FINISH_CAMERA ? this.finish : this.role);
  }

  addRole(): Promise<void> {
    return buildCrowd(this);
  }
  addModel(): void {
    addMember(this);
  }
  addRoles(count: number): void {
    addMembers(this, count);
  }
  ResModel(): void {
    upgradeCrowd(this);
  }

  addEnv(): void {
    buildBackdrop(this);
  }
  assembleMap(done: () => void): Promise<void> {
    return buildTrack(this, done);
  }
  addInitCell(): void {
    fillBoard(this);
  }

  onBtnAdd(rid = 1001, dock: { index: number } | null = null, kind: CellKind = 'nul'): void {
    if (kind !== 'nul') playRoleSound(voiceOf(rid));
    Synthetic.addCell(rid, dock?.index ?? -1, kind);
  }
  addShovel(type: number): void {
    buySoldier(this, type);
  }
  purchaseGoldOrVideo(type: number, callback: (paid: boolean) => void): void {
    payForSoldier(type, callback);
  }
  takePaidSoldier(rid: number, kind: CellKind, build: LevelBuild): void {
    takePaidSoldier(this, rid, kind, build);
  }
  SaveData(): void {
    saveBoard();
  }

  protected override readLevel(): void {
    this.grade = W.ICache.getGrade();
    this.drame_Temp = takeLevel();
  }

  protected override async buildLevel({ scene3D, camera }: W.S3DStage, build: LevelBuild): Promise<void> {
    const { rid, sky: id } = this.drame_Temp;
    await build.need(...Object.values(FIXED_PIECES), rid);
    if (build.over) return;
    if (id > 0) {
      W.Mem.G({ id }, null, (sky: Material | null) => {
        if (sky && !build.over) scene3D.skyMaterial = sky;
      });
    }
    this.addEnv();
    Tween.clearAll(camera);
    camera.extraAbove = 0;
    await this.addRole();
    if (build.over) return;
    this.screen?.health_banner.initData(this.role);
    this.showVrturCamera(TRACK_CAMERA);
    let finish = () => {};
    const track = new Promise<void>((done) => {
      finish = done;
    });
    await this.assembleMap(() => {
      // Keeps the loading screen until the first frame is drawn, which may take a second.
      clock.whenDrawn(this, () => {
        uncoverGame();
        endStart();
      });
      finish();
    });
    // On a change of mode, the transition covers the level until the track is complete.
    if (FGUI.exists(TRANSITION)) await track;
    afterFirstLevel(() => {
      prepareRun();
      // Loads what a replay would need: after the last level of the table, a replay builds another random level.
      fetchLevel();
      this.screen?.prepareMerge();
    });
  }

  protected override startRun(): void {
    this.screen?.onBtnStart();
  }
  protected override showReady(): void {
    this.screen?.showReady();
  }

  protected override takeDownLevel(): void {
    super.takeDownLevel();
    Synthetic.reset();
    // Drops the references, since the nodes are back in their pools and may be reused.
    this.role = this.map = this.finish = null;
    this.role_sc = this.map_sc = this.finish_sc = this.spdock_scr = null;
  }

  /** Plays the loading music, until the mode's screen opens and starts its own music. */
  private playLoadingMusic(): void {
    const now = clock.wallClock();
    if (now - this.last_player_time > MUSIC_REST && !isStarting()) {
      W.Sound.stopMusic();
      W.Sound.playMusic(LOADING_MUSIC);
    }
    this.last_player_time = now;
    this.is_sound_loaded = true;
  }

  private awaitSounds(): void {
    const heard = () => {
      W.EvB.RemoveListener(W.EvD.CB_SD_SI, heard);
      if (!this.destroyed) this.playLoadingMusic();
    };
    W.EvB.AddListener(W.EvD.CB_SD_SI, heard);
  }
}
