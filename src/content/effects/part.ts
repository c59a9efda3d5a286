import type { Burst, Curve, EmitterSettings, NodeRecord, SheetAnimation } from '../../scene3d';
import { emitterNode, type NodeValues } from '../kit/tree';
import { material } from '../materials';
import { relativePath } from '../materials/paths';
import { groupFolder } from '../registry';

/** A particle emitter and its child emitters. */
export interface Part extends Pick<NodeValues, 'at' | 'turn' | 'rotation' | 'scale'> {
  name: string;
  /** Name of the particle material with its folder, e.g. "large/effect_glow". */
  material: string;
  emitter: EmitterSettings;
  /** Only for the render mode "mesh": draws each particle as an open tube instead of a flat square. */
  cylinder?: boolean;
  parts?: Part[];
}

/** Path of the mesh for particles with `cylinder`. */
export const cylinderFile = `${groupFolder('runner')}effects/cylinder.mesh`;

export function partNode(file: string, part: Part): NodeRecord {
  const { name, emitter, cylinder, parts = [], material: look, ...values } = part;
  const mesh = cylinder ? { mesh: relativePath(file, cylinderFile) } : {};
  return emitterNode(
    name,
    emitter,
    material(file, look),
    { ...values, ...mesh },
    parts.map((child) => partNode(file, child)),
  );
}

/** Emits between `min` and `max` particles at the start, then none. */
export function burst(min: number, max = min): Pick<EmitterSettings, 'looping' | 'bursts'> {
  const all: Burst = { time: 0, min, max };
  return { looping: false, bursts: [all] };
}

/** Rotates +z to point up, so that cones and tubes rise from the ground. */
export const upright: NodeValues['turn'] = [-90, 0, 0];

/** Full opacity until `time` (fraction of the particle's life), then a linear fade to 0. */
export const fadeFrom = (time: number): Curve => [
  [0, 1],
  [time, 1],
  [1, 0],
];

export const shrink: Curve = [
  [0, 1],
  [1, 0],
];

/** Plays a sprite sheet of 3 × 3 frames once over the particle's life. */
export const nineFrames: SheetAnimation = { columns: 3, rows: 3, from: 0, to: 8.9991 };
