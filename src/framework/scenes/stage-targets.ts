import { Camera } from '../../scene3d';
import { FrameworkScene } from './framework-scene';
import { SpaceStage } from './space-stage';
import { SLOT_NAMES, type StageSlot } from './stage-slot';

/** A place of the list, its name, or any other name. */
export type Slot = StageSlot | string;
/** A slot, or what stands in it. */
export type StageTarget = Slot | SpaceStage | FrameworkScene | Camera;

/** The stage of each slot, also while it is empty. */
const stages = new Map<Slot, SpaceStage>();

/** A place of the list goes by its number, also when it is named. */
function keyOf(slot: Slot): Slot {
  const place = (SLOT_NAMES as readonly Slot[]).indexOf(slot);
  return place < 0 ? slot : place;
}

/** Under which name the stage manager has the stage; none for a slot that is not in the list. */
export function nameOf(slot: Slot): (typeof SLOT_NAMES)[number] | undefined {
  return SLOT_NAMES[keyOf(slot) as StageSlot];
}

/** Made when the slot is used for the first time, and kept for good. */
export function stageFor(slot: Slot): SpaceStage {
  const key = keyOf(slot);
  const stage = stages.get(key) ?? new SpaceStage();
  stages.set(key, stage);
  return stage;
}

interface Meant {
  /** Null also for an empty one. */
  stage: SpaceStage | null;
  scene: FrameworkScene | null;
  camera: Camera | null;
}

export function resolveTarget(target: StageTarget): Meant {
  const stage = stageOf(target);
  const camera = target instanceof Camera ? target : (stage?.camera ?? null);
  const scene = target instanceof FrameworkScene ? target : (stage?.scene3D ?? camera?.scene ?? null);
  return { stage, scene: scene as FrameworkScene | null, camera };
}

function stageOf(target: StageTarget): SpaceStage | null {
  let stage: SpaceStage | undefined;
  if (typeof target !== 'object') stage = stages.get(keyOf(target));
  else if (target instanceof SpaceStage) stage = target;
  else stage = [...stages.values()].find(({ scene3D, camera }) => scene3D === target || camera === target);
  return stage?.scene3D ? stage : null;
}
