import type { Burst, Curve, EmitterSettings, NodeRecord, SheetAnimation } from '../../scene3d';
import { emitterNode, type NodeValues } from '../kit/tree';
import { material } from '../materials';
import { relativePath } from '../materials/paths';
import { groupFolder } from '../registry';

/** One emitter of an effect, with those that belong to it. */
export interface Part extends Pick<NodeValues, 'at' | 'turn' | 'rotation' | 'scale'> {
  name: string;
  /** Particle material, as `material` finds it. */
  material: string;
  emitter: EmitterSettings;
  /** Mesh particles without it are flat squares. */
  cylinder?: boolean;
  parts?: Part[];
}

/** Open tube about +z, one wide and one long, its foot at the origin. */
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

/** All at once, then never again: how hits, strikes and celebrations start. */
export function burst(min: number, max = min): Pick<EmitterSettings, 'looping' | 'bursts'> {
  const all: Burst = { time: 0, min, max };
  return { looping: false, bursts: [all] };
}

/** Turns +z up, so that cones and tubes rise from the ground. */
export const upright: NodeValues['turn'] = [-90, 0, 0];

/** Full until the given share of the life, then gone at its end. */
export const fadeFrom = (time: number): Curve => [
  [0, 1],
  [time, 1],
  [1, 0],
];

export const shrink: Curve = [
  [0, 1],
  [1, 0],
];

/** Sheets with three pictures in a row, from the first to the ninth. */
export const nineFrames: SheetAnimation = { columns: 3, rows: 3, from: 0, to: 8.9991 };
