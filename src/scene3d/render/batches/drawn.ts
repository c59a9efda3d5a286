import type { Material as LibraryMaterial, LineSegments, Mesh } from 'three';
import type { Material } from '../materials/material';

/** The graphics library's object for one pass. */
export type PassObject = (Mesh | LineSegments) & { material: LibraryMaterial };

/** One draw of a picture: what the renderer needs to know of its kind. */
export interface Drawn {
  /** In drawing order. */
  readonly passes: readonly PassObject[];
  /** Lower ones draw first. */
  readonly queue: number;
  /** Of the nearest instance, for the order of see-through things. */
  readonly distance: number;
  /** Hands this frame's instances to the graphics chip. */
  finish(): void;
}

/** From this queue on things are see-through: they are drawn from far to near. */
export const SEE_THROUGH = 3000;
const SOLID = 2000;
const LAST_SOLID = SEE_THROUGH - 1;

/**
 * Solid things with a pass that leaves no depth behind, such as an outline, come after the others: whatever were drawn
 * behind them later would cover that pass.
 */
export function queueOf({ state }: Material, passes: readonly PassObject[]): number {
  const { renderQueue } = state;
  const isSolid = renderQueue >= SOLID && renderQueue < SEE_THROUGH;
  return isSolid && passes.some(leavesNoDepth) ? LAST_SOLID : renderQueue;
}

const leavesNoDepth = ({ material }: PassObject): boolean => !material.depthWrite;
