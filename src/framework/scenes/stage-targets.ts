import { Camera } from '../../scene3d';
import { FrameworkScene } from './framework-scene';
import { SpaceStage } from './space-stage';
import type { StageSlot } from './stage-slot';

/** A place of the list, its name, or any other name. */
export type Slot = StageSlot | string;
/** A slot, or what stands in it. */
export type StageTarget = Slot | SpaceStage | FrameworkScene | Camera;

/** In the order of the list. */
const SLOT_NAMES = ['main', 'next', 'map', 'view', 's0', 's1', 's2'];

/** The stage of each slot, also while it is empty. */
const stages = new Map<Slot, SpaceStage>();

/** A place of the list goes by its number, also when it is named. */
function keyOf(slot: Slot): Slot {
  if (typeof slot === 'number') return slot;
  const place = SLOT_NAMES.indexOf(slot);
  return place < 0 ? slot : place;
}

/** Made when the slot is used for the first time, and kept for good. */
export function stageFor(slot: Slot): SpaceStage {
  const key = keyOf(slot);
  const stage = stages.get(key) ?? new SpaceStage();
  stages.set(key, stage);
  return stage;
}

/** Null also while its stage is empty. */
export function stageIn(slot: Slot): SpaceStage | null {
  return filled(stages.get(keyOf(slot)));
}

interface Meant {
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
  if (typeof target !== 'object') return stageIn(target);
  if (target instanceof SpaceStage) return filled(target);
  return [...stages.values()].find(({ scene3D, camera }) => scene3D === target || camera === target) ?? null;
}

const filled = (stage: SpaceStage | undefined): SpaceStage | null => (stage?.scene3D ? stage : null);
