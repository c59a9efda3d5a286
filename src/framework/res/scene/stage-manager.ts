import type { DisplayNode } from '../../../display';
import type { Camera, DirectionalLight } from '../../../scene3d';
import { ColorVec3 } from '../../math/numbers/colors';
import { InstancePools } from '../pools/instance-pools';
import { FrameworkScene } from './framework-scene';
import { LoadProgress } from './load-progress';
import { SceneOpener } from './scene-opener';
import { SpaceStage, type StageRecord } from './space-stage';
import { type StartRecord, startGame } from './standard-start';

/** Places that a stage can take. */
export enum StageSlot {
  MAIN = 0,
}

const FOG_COLOR = new ColorVec3(99, 242, 243);
const FOG_START = 30;
const FOG_RANGE = 100;

/** Skies that scenes were loaded with: levels put others in their place. */
const ownSkies = new WeakMap<FrameworkScene, FrameworkScene['skyMaterial']>();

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
    if (!ownSkies.has(scene)) ownSkies.set(scene, scene.skyMaterial);
    scene.skyMaterial = ownSkies.get(scene) ?? null;
    setFog(scene, record);
    StageManager.main?.hide();
    StageManager.main = new SpaceStage(scene, camera, light, parent);
    StageManager.main.show();
    return StageManager.main;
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
    startGame(record, () => {
      if (!record.open_manual) StageManager.manualOpenHome();
      callback?.();
    });
  }

  static manualOpenHome(): void {
    SceneOpener.oS(StageManager.record!.hn, { clo: false, ca: StageManager });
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

function setFog(scene: FrameworkScene, { fog, fc, fs, fr }: StageRecord): void {
  if (fog === undefined) return;
  scene.fog = fog;
  if (!fog) return;
  (fc ?? FOG_COLOR).cloneTo(scene.fogColor);
  scene.fogStart = fs ?? FOG_START;
  scene.fogRange = fr ?? FOG_RANGE;
}
