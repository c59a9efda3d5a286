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

  /** Tables and player's record, then the Home scene, unless the record opens it by hand. */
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
   * The same for a game whose player's record is there: only the design tables are read. A record that names no Home
   * scene opens the one in the boot configuration's `pf`.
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
   * A mode scene has opened: hides its 2D part until `setUp` reports that it is done, then calls `after`. With a stage
   * that was made ready behind the main one there is nothing to set up: the carried node goes to its anchor there.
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

  /** Covers the change from one mode to another, and ends it by opening the scene that the player goes to. */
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
  /** Closes the loading scene, if one is open, behind the full bar. */
  static endLoadProBar(loading = LOADING_SCENE): void {
    StageManager.progress.end(() => SceneOpener.findOpenScene(loading)?.close());
  }

  private static listen({ pro_func, caller }: StartRecord): void {
    if (pro_func) EventBus.AddListener(EventId.LOAD_PROGRESS, pro_func.bind(caller));
  }
}
