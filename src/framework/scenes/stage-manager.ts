import type { DisplayNode } from '../../display';
import type { Camera, DirectionalLight } from '../../scene3d';
import { EventBus, EventId } from '../events/event-bus';
import { InstancePools } from '../pools/instance-pools';
import { FrameworkScene } from './framework-scene';
import { LoadProgress } from './load-progress';
import { SceneOpener } from './scene-opener';
import { SpaceStage, type StageRecord } from './space-stage';
import { dressStage } from './stage-look';
import { HOME_SCENE, loadTables, type StartRecord } from './standard-start';

/** Places that a stage can take. */
export enum StageSlot {
  MAIN = 0,
}

/** Builds and clears the 3D stage, and runs the game's standard start. */
export class StageManager {
  /** The stage on show. */
  static main: SpaceStage | null = null;
  private static record: StartRecord | null = null;
  private static readonly progress = new LoadProgress();

  /** Puts a borrowed scene on show; null when nobody has borrowed it before. */
  static bu(record: StageRecord, _slot: StageSlot, parent: DisplayNode | null): SpaceStage | null {
    const scene = InstancePools.getReady({ id: record.rid });
    if (!(scene instanceof FrameworkScene)) return null;
    const camera = scene.getChildByName('Main Camera') as Camera;
    const light = scene.getChildByName('Directional Light') as DirectionalLight;
    StageManager.main?.hide();
    const stage = new SpaceStage(scene, camera, light, parent, record.ud);
    dressStage(stage, record);
    StageManager.main = stage;
    stage.show();
    return stage;
  }

  /** Gives everything on the stage back to the pools, the scene too. */
  static cleanTrust(_slot: StageSlot, _lists = false, removeBehaviours = true): void {
    const stage = StageManager.main;
    if (!stage) return;
    InstancePools.rec(stage.scene3D, { self: true, rcom: removeBehaviours });
    stage.hide();
    stage.camera.skyMaterial = null;
    StageManager.main = null;
  }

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

  static manualOpenHome(): void {
    const { hn = HOME_SCENE, caller, pro_func } = StageManager.record!;
    if (pro_func) EventBus.AddListener(EventId.LOAD_PROGRESS, pro_func.bind(caller));
    SceneOpener.oS(hn, { clo: false, ca: StageManager });
  }

  /** A mode scene has opened: hides its 2D part until `setUp` reports that it is done, then calls `after`. */
  static onHomeOpened<Scene extends DisplayNode>(
    caller: Scene,
    _param: unknown,
    setUp: (this: Scene, done: () => void) => void,
    after: (this: Scene) => void,
  ): void {
    caller.alpha = 0;
    setUp.call(caller, () => {
      caller.alpha = 1;
      after.call(caller);
    });
  }

  static refreshLoadProBar(): void {
    StageManager.progress.advance();
  }

  static endLoadProBar(): void {
    StageManager.progress.end();
  }
}
