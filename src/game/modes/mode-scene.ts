import * as Ad from '../../ads';
import * as C from '../../camera';
import { keepPicture, Scene2D } from '../../display';
import { clock, loader, Vec3 } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { packages, type UIComponent } from '../../ui';
import { ScreenBinders } from '../screens/screen-binders';
import { afterFirstLevel, endStart, isStarting } from '../shared/first-level';
import { GameData } from '../shared/game-data';
import { MyS3D } from '../shared/my-s3d';
import { ENEMY_TEAM, PLAYER_TEAM } from '../shared/teams';
import { playEffect } from './effects';
import { LevelBuild, MissingContent } from './level-build';
import { prepareContent, RESULT_SCREENS } from './mode-content';
import { TRANSITION } from './mode-switch';
import { payWin } from './result/won-level';

/** Milliseconds of a frame for finished loads: while a level is built, and in play. */
const BUILD_BUDGET = 100;
const PLAY_BUDGET = 15;
/** Sounds and vibrations of a crowd come in one per this many milliseconds. */
const THROTTLE = 100;
/** Until a level that lacks a file is built anew, or a screen is asked for again: the line may be back. */
const NEXT_TRY = 3000;
/** Frames for which the last level may stay in the picture while the next one is built. */
const LEVEL_CHANGE = 15;

/** Effect at the camera when a level is won. */
interface WinEffect {
  id: number;
  place: Vec3;
  turn?: readonly number[];
}

/** A mode: builds its level out of borrowed pieces, ends it and builds the next one. */
export abstract class ModeScene extends Scene2D {
  /** Made anew at each opening. */
  mArmy = new W.ArmyM();
  /** Number of the level. */
  grade = 0;
  /** Holds the virtual cameras. */
  CM: Node3D | null = null;
  /** The level in play. */
  build = new LevelBuild();
  /** Wall-clock time of the last sound and the last vibration. */
  sound_time0 = 0;
  short_time0 = 0;

  protected abstract readonly stageRecord: W.StageRecord;
  protected readonly winEffect: WinEffect = {
    id: 6101,
    place: new Vec3(0, 0.9904, -9.7696),
    turn: [-41, 0, 0],
  };

  /** Takes over the number of the level and its row. */
  protected abstract readLevel(): void;
  /** Asks for all pieces of the level; done when it can be shown. */
  protected abstract buildLevel(stage: W.S3DStage, build: LevelBuild): Promise<void>;
  /** After the build: play at once, or wait for the player. */
  protected abstract startRun(): void;
  protected abstract showReady(): void;

  /** Switches to a virtual camera. */
  abstract showVrturCamera(index: number): void;

  async InitP(startNow: boolean): Promise<void> {
    try {
      await this.raiseLevel(startNow);
    } catch (error) {
      if (isStarting() || !(error instanceof MissingContent)) throw error;
      clock.once(NEXT_TRY, this, () => {
        this.takeDownLevel();
        void this.InitP(startNow);
      });
    }
  }

  private async raiseLevel(startNow: boolean): Promise<void> {
    this.build.over = true;
    const build = new LevelBuild();
    this.build = build;
    this.readLevel();
    if (this.mArmy.team_list.length === 0) this.addTeams();
    await build.need(this.stageRecord.rid!);
    // Materials that were lost with the line: without them signs show a wrong number.
    await new Promise<void>((next) => W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, next));
    await W.Mem.g({ id: this.stageRecord.rid! });
    if (build.over) return;
    loader.frameBudget = BUILD_BUDGET;
    MyS3D.cleanTrust(W.S3T.MAIN, true, false);
    const stage = MyS3D.bu(this.stageRecord, W.S3T.MAIN, this);
    if (!stage) throw new Error(`scene ${this.stageRecord.rid} cannot be had`);
    stage.scene3D.is_fix_time = true;
    this.CM = stage.scene3D.getChildByName('CM');
    await this.buildLevel(stage, build);
    if (build.over) return;
    afterFirstLevel(() => packages.load(RESULT_SCREENS, () => {}));
    if (startNow) this.startRun();
    else this.showReady();
    keepPicture(0);
    FGUI.close(TRANSITION);
    loader.frameBudget = PLAY_BUDGET;
    // A level that is still covered ends the start when it shows.
    if (!FGUI.exists(ScreenBinders.Loading.LoadingUI.Path)) endStart();
  }

  /** Emptied after each level, they serve all that are played until the mode is left. */
  private addTeams(): void {
    this.mArmy.addTeam([PLAYER_TEAM]);
    this.mArmy.addTeam([ENEMY_TEAM]);
  }

  /** Ends the level and builds that of the current grade. */
  gameReset(): void {
    // The stage is empty for a few frames.
    keepPicture(LEVEL_CHANGE);
    this.takeDownLevel();
    clock.later(this, this.rebuild);
  }

  /** Ends the level for good, before another mode opens. */
  recScene(): void {
    this.takeDownLevel();
    clock.clear(this, this.rebuild);
    clock.later(this, this.clearTimers);
  }

  override onOpened(param?: unknown): void {
    super.onOpened(param);
    this.mArmy = new W.ArmyM();
  }

  override onDisable(): void {
    this.build.over = true;
  }

  /** At most one sound in 100 ms. */
  playSound(id: number): void {
    const now = clock.wallClock();
    if (now - this.sound_time0 < THROTTLE) return;
    this.sound_time0 = now;
    W.Sound.playSound(id, 1);
  }

  /** A short vibration, at most one in 100 ms. */
  playShort(): void {
    const now = clock.wallClock();
    if (now - this.short_time0 < THROTTLE) return;
    this.short_time0 = now;
    Ad.vibrateShort();
  }

  playWinEffect(): void {
    const { id, place, turn } = this.winEffect;
    if (MyS3D.main) playEffect(id, place, { turn, parent: MyS3D.main.camera });
  }

  /** Makes the mode's content ready, then opens its screen and the first level. */
  protected openWith(param: unknown, materials: readonly number[], open: () => void): void {
    const setUp = (done: () => void) =>
      prepareContent(materials, () => {
        open();
        done();
      });
    MyS3D.onHomeOpened(this, param, setUp, () => {});
  }

  /**
   * Opens the mode's screen and the first level. Who comes from another mode plays at once; the first mode after the
   * start of the app waits for the player. A screen that cannot be had is asked for again, while the player waits on
   * the transition. At the start he is told instead.
   */
  protected openScreen(path: string, again = () => this.openScreen(path)): void {
    // Another scene has taken the place of this one while its content came: the stage is no longer its own.
    if (this.destroyed) return;
    const take = (screen: UIComponent) => {
      if (this.destroyed) {
        screen.dispose();
        return;
      }
      const startNow = !GameData.isload;
      GameData.isload = GameData.isone = false;
      void this.InitP(startNow);
    };
    const wait = () => clock.once(NEXT_TRY, this, again);
    FGUI.open(path, null, take, false, isStarting() ? undefined : wait);
  }

  /** Leaves one virtual camera on, which the view reaches after so many seconds; past the last one all are off. */
  protected lookThrough(index: number, seconds: number, follow: Node3D | null): void {
    const brain = MyS3D.main?.camera.getComponent(C.CiBr);
    [...(this.CM?.children ?? [])].forEach((node, i) => {
      node.active = false;
      if (i !== index) return;
      if (brain) brain.m_DefaultBlend.m_Time = seconds;
      const camera = node.getComponent(C.CiVC);
      if (camera) camera.Follow = follow;
      // Coming on anew puts it ahead of the others.
      node.active = true;
    });
  }

  /** What belongs to the level ends here; its pieces go back to the pools, the scene too. */
  protected takeDownLevel(): void {
    payWin();
    this.build.over = true;
    GameData.resetLevelFlags();
    this.mArmy.removeAll();
    const stage = MyS3D.main;
    if (!stage) return;
    // A rig may have put the camera below something that goes away now.
    stage.scene3D.addChild(stage.camera);
    W.Mem.rec(stage.scene3D, { self: true, rcom: true });
  }

  private clearTimers(): void {
    clock.clearAll(this);
  }

  private rebuild(): void {
    clock.clearAll(this);
    void this.InitP(false);
  }
}
