import { Camera } from '../../scene3d';
import { FrameworkScene } from './framework-scene';
import { SpaceStage } from './space-stage';
import type { StageSlot } from './stage-slot';

/** Slot of a stage: a `StageSlot`, the slot's name such as "main", or any other name for a further slot. */
export type Slot = StageSlot | string;
/** Identifies a stage by its slot, by the stage itself, or by its scene or camera. */
export type StageTarget = Slot | SpaceStage | FrameworkScene | Camera;

/** Names of the slots, in the order of `StageSlot`. */
const SLOT_NAMES = ['main', 'next', 'map', 'view', 's0', 's1', 's2'];

/** Stages by slot, including the empty ones. */
const stages = new Map<Slot, SpaceStage>();

/** Replaces the name of a `StageSlot` by its number, so that both mean the same stage. */
function keyOf(slot: Slot): Slot {
  if (typeof slot === 'number') return slot;
  const place = SLOT_NAMES.indexOf(slot);
  return place < 0 ? slot : place;
}

/** Returns a slot's stage, which is created at its first use and then kept. */
export function stageFor(slot: Slot): SpaceStage {
  const key = keyOf(slot);
  const stage = stages.get(key) ?? new SpaceStage();
  stages.set(key, stage);
  return stage;
}

/** Returns a slot's stage; null if the stage is empty or was never used. */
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
