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

/** Milliseconds that each frame may spend on processing finished downloads: while a level is built, and during play. */
const BUILD_BUDGET = 100;
const PLAY_BUDGET = 15;
/** Minimum milliseconds between two sounds, and between two vibrations: a crowd causes many at once. */
const THROTTLE = 100;
/** Milliseconds until the next try if a file of the level, or the mode's screen, couldn't be loaded. */
const NEXT_TRY = 3000;
/** Frames for which the canvas may keep showing the previous level while the next one is built. */
const LEVEL_CHANGE = 15;

/** Particle effect that is shown when a level is won. `place` and `turn` are relative to the camera. */
interface WinEffect {
  id: number;
  place: Vec3;
  turn?: readonly number[];
}

/** Base of the modes' scenes: builds a level out of pooled nodes, ends it and builds the next one. */
export abstract class ModeScene extends Scene2D {
  /** The player's team and the enemies' team. */
  mArmy = new W.ArmyM();
  /** Number of the level. */
  grade = 0;
  /** Parent node of the virtual cameras. */
  CM: Node3D | null = null;
  /** Loads the current level's pieces, and knows whether that level has ended. */
  build = new LevelBuild();
  /** Wall-clock times in milliseconds: of the last sound, and of the last vibration. */
  sound_time0 = 0;
  short_time0 = 0;

  protected abstract readonly stageRecord: W.StageRecord;
  protected readonly winEffect: WinEffect = {
    id: 6101,
    place: new Vec3(0, 0.9904, -9.7696),
    turn: [-41, 0, 0],
  };

  /** Sets `grade` to the level that the player has reached, and looks up its row in the level table. */
  protected abstract readLevel(): void;
  /** Loads and places all pieces of the level; resolves when it can be shown. */
  protected abstract buildLevel(stage: W.S3DStage, build: LevelBuild): Promise<void>;
  /**
   * Called when the level is built: `startRun` if play starts at once, `showReady` if the game waits for the player.
   */
  protected abstract startRun(): void;
  protected abstract showReady(): void;

  /** Switches to the level's virtual camera with this index. */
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
    // Retries materials that failed to load: without them, the numbers in the level would show wrong digits.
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
    // The app's start isn't over while the loading screen still covers the level.
    if (!FGUI.exists(ScreenBinders.Loading.LoadingUI.Path)) endStart();
  }

  /** Adds both teams once: they are emptied after each level and reused until the mode is left. */
  private addTeams(): void {
    this.mArmy.addTeam([PLAYER_TEAM]);
    this.mArmy.addTeam([ENEMY_TEAM]);
  }

  /** Ends the level and builds the one that the player has reached. */
  gameReset(): void {
    // Keeps the last image on the canvas, since the scene is empty for a few frames.
    keepPicture(LEVEL_CHANGE);
    this.takeDownLevel();
    clock.later(this, this.rebuild);
  }

  /** Ends the level without building another, before a different mode opens. */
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

  /** Plays a sound, unless another one was started less than 100 ms ago. */
  playSound(id: number): void {
    const now = clock.wallClock();
    if (now - this.sound_time0 < THROTTLE) return;
    this.sound_time0 = now;
    W.Sound.playSound(id, 1);
  }

  /** Vibrates for a moment, unless the last vibration was started less than 100 ms ago. */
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

  /** Loads what the mode needs, then calls `open`, which opens the mode's screen. */
  protected openWith(param: unknown, materials: readonly number[], open: () => void): void {
    const setUp = (done: () => void) =>
      prepareContent(materials, () => {
        open();
        done();
      });
    MyS3D.onHomeOpened(this, param, setUp, () => {});
  }

  /**
   * Opens the mode's screen, then builds the level. Play starts at once after a change of mode, but waits for the
   * player after the start of the app. If the screen can't be loaded, the game tries again behind the transition
   * screen; during the start of the app it shows an error instead.
   */
  protected openScreen(path: string, again = () => this.openScreen(path)): void {
    // Another scene has replaced this one while its content was loading, and uses the 3D stage now.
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

  /**
   * Enables the virtual camera at `index`, if there is one, and disables all others. The view blends to it in
   * `seconds`.
   */
  protected lookThrough(index: number, seconds: number, follow: Node3D | null): void {
    const brain = MyS3D.main?.camera.getComponent(C.CiBr);
    [...(this.CM?.children ?? [])].forEach((node, i) => {
      node.active = false;
      if (i !== index) return;
      if (brain) brain.m_DefaultBlend.m_Time = seconds;
      const camera = node.getComponent(C.CiVC);
      if (camera) camera.Follow = follow;
      // Enables the camera anew, even if it was in use: of several with the same priority, the one enabled last is
      // used.
      node.active = true;
    });
  }

  /** Ends the level: resets its flags and returns its pieces and the 3D scene to their pools. */
  protected takeDownLevel(): void {
    payWin();
    this.build.over = true;
    GameData.resetLevelFlags();
    this.mArmy.removeAll();
    const stage = MyS3D.main;
    if (!stage) return;
    // Moves the camera back to the scene's root: its parent may be a piece that now returns to its pool.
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
