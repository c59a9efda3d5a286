import type { DisplayNode } from '../../display';
import { EventBus, EventId } from '../events/event-bus';
import { addChild } from '../nodes/placing';
import { AnchorFiller } from '../pools/anchor-filler';
import { MainObject } from '../start/main-object';
import { LoadProgress } from './load-progress';
import { LoadingView } from './loading-views';
import { type OpenOptions, SceneOpener } from './scene-opener';
import { StageStore } from './stage-store';
import { HOME_SCENE, LOADING_SCENE, loadDesignTables, loadTables, type StartRecord } from './standard-start';

/** Builds and clears the 3D stages, and runs the game's standard start. */
export class StageManager extends StageStore {
  private static record: StartRecord | null = null;
  private static readonly progress = new LoadProgress();

  /** Starts the game: loads the tables and the player's save, then opens the Home scene unless `open_manual` is set. */
  static iV2(record: StartRecord, callback?: () => void): void {
    StageManager.record = record;
    StageManager.progress.start();
    loadTables(record, () => {
      record.done_func?.call(record.caller);
      if (!record.open_manual) StageManager.manualOpenHome();
      callback?.();
    });
  }

  /**
   * Starts a game whose save is loaded already: loads only the design tables, then opens the scene `record.hn` or, if
   * that is missing, the scene `pf` of the boot configuration. With `open_manual`, the game opens the scene itself.
   */
  static startTables(record: StartRecord, callback?: () => void): void {
    StageManager.record = { ...record, hn: record.hn ?? MainObject.p.pf };
    loadDesignTables(record, () => {
      record.done_func?.call(record.caller);
      if (record.open_manual) StageManager.listen(record);
      else StageManager.manualOpenHome();
      callback?.();
    });
  }

  static manualOpenHome(): void {
    const record = StageManager.record!;
    StageManager.listen(record);
    SceneOpener.oS(record.hn ?? HOME_SCENE, { clo: false, ca: StageManager });
  }

  /**
   * Called when a mode's 2D scene has opened. Hides the scene until `setUp` has called `done`, then calls `after`.
   *
   * If the stage `NEXT` already has a 3D scene, `setUp` is skipped. The carried node (see `StageStore.carry`) is then
   * attached to the node named `param` in that 3D scene.
   */
  static onHomeOpened<Scene extends DisplayNode>(
    caller: Scene,
    param: unknown,
    setUp: (this: Scene, done: () => void) => void,
    after: (this: Scene) => void,
  ): void {
    caller.alpha = 0;
    const arrive = () => {
      caller.alpha = 1;
      const scene = StageManager.next?.scene3D;
      const carried = StageManager.getCarried();
      if (scene && carried) {
        addChild(
          AnchorFiller.findAnchor({ pa: scene, sn: String(param ?? '') || undefined }) ?? scene,
          carried,
        );
      }
      after.call(caller);
    };
    if (StageManager.next) arrive();
    else setUp.call(caller, arrive);
  }

  /** Opens the loading scene between two modes. `leaveBetween` then opens the scene of the new mode. */
  static openBetween(name = LOADING_SCENE, options: OpenOptions = {}): void {
    SceneOpener.oS(name, { clo: false, spm: LoadingView.Box, spf: true, spbm: true, ...options });
  }
  static leaveBetween(name = HOME_SCENE, last_scene_name = LOADING_SCENE): void {
    SceneOpener.oS(name, {
      clo: true,
      spm: LoadingView.Box,
      spf: true,
      spbm: true,
      pa: { last_scene_name },
      twcb: StageManager.dropCarried,
    });
  }

  static refreshLoadProBar(): void {
    StageManager.progress.advance();
  }
  static pauseLoadProBar(): void {
    StageManager.progress.pause();
  }
  static resumeLoadProBar(): void {
    StageManager.progress.resume();
  }
  /** Fills the loading bar, then closes the loading scene if it is open. */
  static endLoadProBar(loading = LOADING_SCENE): void {
    StageManager.progress.end(() => SceneOpener.findOpenScene(loading)?.close());
  }

  private static listen({ pro_func, caller }: StartRecord): void {
    if (pro_func) EventBus.AddListener(EventId.LOAD_PROGRESS, pro_func.bind(caller));
  }
}
