import type { DisplayNode } from '../../display';
import { loader } from '../../engine';
import { Camera, type Material, type Node3D, type Texture } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { type Placement, place } from '../nodes/placing';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { buildStage } from './build-stage';
import { FrameworkScene } from './framework-scene';
import { SpaceStage, type StageRecord } from './space-stage';
import { type StageLook, setFogAndSky } from './stage-look';
import { mirrorSky, SKY_TEXTURE, skyForLevel } from './stage-sky';
import { SLOT_NAMES, StageSlot } from './stage-slot';

/** A place of the list, its name, or any other name. */
type Slot = StageSlot | string;
/** A slot, or what stands in it. */
type Target = Slot | SpaceStage | FrameworkScene | Camera;

const placeOf = (slot: Slot): StageSlot =>
  typeof slot === 'number' ? slot : (SLOT_NAMES as readonly string[]).indexOf(slot);

/** The 3D stages by their slots, and what goes from one to the next. */
export class StageStore {
  static main: SpaceStage | null = null;
  static next: SpaceStage | null = null;
  static map: SpaceStage | null = null;
  static view: SpaceStage | null = null;
  static s0: SpaceStage | null = null;
  static s1: SpaceStage | null = null;
  static s2: SpaceStage | null = null;

  /** The stage of each slot, also while it is empty. */
  private static readonly kept = new Map<Slot, SpaceStage>();
  private static readonly lists = new Map<string, unknown[]>();
  private static carried: Node3D | null = null;
  /** What things mirror when nothing else is set: the first reflection that came with a scene. */
  private static ownReflection: Texture | null = null;
  /** Those that came from an address. */
  private static readonly loaded = new WeakSet<Texture>();

  /** Null also for a slot whose stage is empty. */
  static getStage(slot: Slot): SpaceStage | null {
    const stage = StageStore.kept.get(keyOf(slot));
    return stage?.scene3D ? stage : null;
  }
  static getScene(slot: Slot): FrameworkScene | null {
    return StageStore.getStage(slot)?.scene3D ?? null;
  }

  /** Puts a scene on show; null when it is one that nobody has borrowed before. */
  static bu(
    record: StageRecord,
    slot: Slot = StageSlot.MAIN,
    parent: DisplayNode | null = null,
  ): SpaceStage | null {
    const stage = buildStage(record, parent, StageStore.kept.get(keyOf(slot)));
    if (!stage) return null;
    StageStore.kept.set(keyOf(slot), stage);
    StageStore.publish(slot, stage);
    if (!record.na) stage.show();
    return stage;
  }

  /** Gives everything on the stage back to the pools, the scene too; with `lists` the named lists go as well. */
  static cleanTrust(slot: Slot, lists = false, removeBehaviours = true): void {
    InstancePools.stopLoads();
    if (lists) StageStore.clearLists();
    const stage = StageStore.getStage(slot);
    if (!stage) return;
    const { scene3D: scene, camera } = stage;
    if (StageStore.carried?.scene === scene) StageStore.carried.removeSelf();
    InstancePools.rec(scene, { self: true, rcom: removeBehaviours });
    stage.destroy();
    camera.skyMaterial = null;
    StageStore.publish(slot, null);
  }

  static updateFog({ scene3D: scene, camera }: SpaceStage, { fp, fog, fs, fr }: StageLook): void {
    camera.far = fp ?? camera.far;
    if (fog !== undefined) scene.fog_mode = fog;
    scene.fogStart = fs ?? scene.fogStart;
    scene.fogRange = fr ?? scene.fogRange;
  }
  static readonly setFogAndSky = setFogAndSky;

  /** Registers the sky of the player's level with the pools. */
  static preloadSky(): void {
    const id = skyForLevel(1);
    if (id >= 0) InstancePools.setMenu({ id }, { snc: 1, nc: true });
  }
  static getSkyTexture(target: Target): Texture | null {
    const scene = sceneOf(target);
    const camera = target instanceof Camera ? target : stageOf(target)?.camera;
    return (camera?.skyMaterial ?? scene?.skyMaterial)?.values.getTexture(SKY_TEXTURE) ?? null;
  }

  /** Lets a stage mirror the sky of a material, by its address or resource id. */
  static setReflection(
    sky: string | number,
    target: Target,
    intensity = 1,
    caller: object | null = null,
    callback?: () => void,
  ): void {
    const url = typeof sky === 'number' ? ResourceRegistry.Res(sky) : sky;
    const scene = sceneOf(target);
    loader.load(url ?? '', (material) => {
      if (material && scene && !scene.destroyed) {
        if (scene.reflection && !StageStore.loaded.has(scene.reflection))
          StageStore.ownReflection ??= scene.reflection;
        mirrorSky(scene, material as Material, intensity);
        if (scene.reflection) StageStore.loaded.add(scene.reflection);
      }
      callback?.call(caller);
    });
  }
  /** Lets it mirror its own sky again, after one from an address; `free` lets go of what nobody uses any more. */
  static resetReflection(target: Target, free = false): void {
    const scene = sceneOf(target);
    if (!scene?.reflection || !StageStore.loaded.has(scene.reflection)) return;
    scene.reflection = StageStore.getSkyTexture(target) ?? StageStore.ownReflection;
    scene.reflectionIntensity = stageOf(target)?.weight ?? 1;
    if (free) loader.dropUnused();
  }

  // One node can go from stage to stage.

  /** The maker gets the scene and its argument, and hands the node over; it is asked only while there is none. */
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
      // The next stage gives it behaviours of its own.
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

  // Lists of anything, by name.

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

  private static publish(slot: Slot, stage: SpaceStage | null): void {
    const place = placeOf(slot);
    if (place >= 0) StageStore[SLOT_NAMES[place]] = stage;
  }
}

function keyOf(slot: Slot): Slot {
  const place = placeOf(slot);
  return place >= 0 ? place : slot;
}

function stageOf(target: Target): SpaceStage | null {
  if (target instanceof SpaceStage) return target.scene3D ? target : null;
  if (typeof target !== 'object') return StageStore.getStage(target);
  return SpaceStage.shown.find(({ scene3D, camera }) => scene3D === target || camera === target) ?? null;
}
function sceneOf(target: Target): FrameworkScene | null {
  if (target instanceof FrameworkScene) return target;
  return target instanceof Camera
    ? (target.scene as FrameworkScene | null)
    : (stageOf(target)?.scene3D ?? null);
}
