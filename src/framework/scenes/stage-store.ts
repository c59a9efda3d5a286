import { type DisplayNode, stage as screen } from '../../display';
import type { Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { type Placement, place } from '../nodes/placing';
import { InstancePools } from '../pools/instance-pools';
import { buildStage } from './build-stage';
import type { FrameworkScene } from './framework-scene';
import type { SpaceStage, StageRecord } from './space-stage';
import { type StageLook, setFogAndSky } from './stage-look';
import { getSkyTexture, resetReflection, setReflection } from './stage-reflection';
import { skyForLevel } from './stage-sky';
import { StageSlot } from './stage-slot';
import { type Slot, stageFor, stageIn } from './stage-targets';

/** The 3D stages, a node that is carried from one stage to the next, and lists of values by name. */
export class StageStore {
  static get main(): SpaceStage | null {
    return stageIn(StageSlot.MAIN);
  }
  static get next(): SpaceStage | null {
    return stageIn(StageSlot.NEXT);
  }
  static get map(): SpaceStage | null {
    return stageIn(StageSlot.MAP);
  }
  static get view(): SpaceStage | null {
    return stageIn(StageSlot.VIEW);
  }
  static get s0(): SpaceStage | null {
    return stageIn(StageSlot.S0);
  }
  static get s1(): SpaceStage | null {
    return stageIn(StageSlot.S1);
  }
  static get s2(): SpaceStage | null {
    return stageIn(StageSlot.S2);
  }

  private static readonly lists = new Map<string, unknown[]>();
  private static carried: Node3D | null = null;

  static readonly getStage = stageIn;
  static getScene(slot: Slot): FrameworkScene | null {
    return stageIn(slot)?.scene3D ?? null;
  }

  /** Builds a stage in a slot and shows it. Returns null if the 3D scene in `record` isn't loaded yet. */
  static bu(
    record: StageRecord,
    slot: Slot = StageSlot.MAIN,
    parent: DisplayNode | null = screen,
  ): SpaceStage | null {
    const stage = stageFor(slot);
    const { scene3D: before, ownsScene } = stage;
    if (!buildStage(stage, record, parent)) return null;
    if (ownsScene && before) {
      StageStore.empty(before, true);
      before.destroy();
    }
    if (!record.na) stage.show();
    return stage;
  }

  /** Returns a stage's scene and pooled objects to their pools. With `lists`, also deletes the lists of `addValue`. */
  static cleanTrust(slot: Slot, lists = false, removeBehaviours = true): void {
    InstancePools.stopLoads();
    if (lists) StageStore.clearLists();
    const stage = StageStore.getStage(slot);
    if (!stage) return;
    const { scene3D: scene, camera } = stage;
    StageStore.empty(scene, removeBehaviours);
    stage.destroy();
    // The scene's reflection shows the sky of this camera, so both are removed.
    if (camera.skyMaterial) scene.reflection = null;
    camera.skyMaterial = null;
  }

  /** Returns all pooled nodes of a scene to their pools, except the carried node, which the next stage needs. */
  private static empty(scene: FrameworkScene, removeBehaviours: boolean): void {
    if (StageStore.carried?.scene === scene) StageStore.carried.removeSelf();
    InstancePools.rec(scene, { self: true, rcom: removeBehaviours });
  }

  static updateFog({ scene3D: scene, camera }: SpaceStage, { fp, fog, fs, fr }: StageLook): void {
    camera.far = fp ?? camera.far;
    if (fog !== undefined) scene.fog_mode = fog;
    scene.fogStart = fs ?? scene.fogStart;
    scene.fogRange = fr ?? scene.fogRange;
  }
  static readonly setFogAndSky = setFogAndSky;

  /** Registers a pool for the sky of the player's level, so that the sky is loaded before a stage needs it. */
  static preloadSky(): void {
    const id = skyForLevel(1);
    if (id >= 0) InstancePools.setMenu({ id }, { snc: 1, nc: true });
  }
  static readonly getSkyTexture = getSkyTexture;
  static readonly setReflection = setReflection;
  static readonly resetReflection = resetReflection;

  // Functions for the carried node: a node that is moved from one stage to the next instead of being created again.

  /** Puts the carried node on a stage. If there is none yet, `make` creates one and passes it to `done`. */
  static carry<Argument>(
    slot: Slot,
    position: Placement | null,
    make: (scene: FrameworkScene, argument: Argument, done: (node: Node3D) => void) => void,
    argument: Argument,
  ): void {
    const scene = StageStore.getScene(slot);
    if (!scene) return;
    const put = (node: Node3D) => {
      StageStore.carried = node;
      // Removes the node's scripts, as the new stage adds its own.
      ComponentTools.destroy(node);
      scene.addNode(node);
      if (position) place(node, position);
    };
    const carried = StageStore.getCarried();
    if (carried) put(carried);
    else make(scene, argument, put);
  }
  static async carryAsync<Argument>(
    slot: Slot,
    position: Placement | null,
    make: (scene: FrameworkScene, argument: Argument) => Promise<Node3D>,
    argument: Argument,
  ): Promise<number> {
    const scene = StageStore.getScene(slot);
    const node = StageStore.getCarried() ?? (scene && (await make(scene, argument)));
    if (node) StageStore.carry(slot, position, (_scene, _argument, done) => done(node), argument);
    return 0;
  }
  static dropCarried(): void {
    StageStore.carried?.removeSelf();
    StageStore.carried = null;
  }
  static getCarried(): Node3D | null {
    if (StageStore.carried?.destroyed) StageStore.carried = null;
    return StageStore.carried;
  }

  // Functions for lists of any values, which are found by name.

  static addValue(name: string, value: unknown): void {
    const list = StageStore.lists.get(name);
    if (list) list.push(value);
    else StageStore.lists.set(name, [value]);
  }
  static getValues(name: string): unknown[] | null {
    return StageStore.lists.get(name) ?? null;
  }
  static emptyList(name: string): void {
    StageStore.lists.set(name, []);
  }
  static clearLists(): void {
    StageStore.lists.clear();
  }
}
