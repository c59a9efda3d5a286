import type { Material as LibraryMaterial, LineSegments, Mesh } from 'three';
import type { Material } from '../materials/material';

/** Object of the graphics library that draws one pass. */
export type PassObject = (Mesh | LineSegments) & { material: LibraryMaterial };

/** A batch of instances, as the renderer sees it. */
export interface Drawn {
  /** One object for each pass, in drawing order. */
  readonly passes: readonly PassObject[];
  /** Render queue; lower ones are drawn first. */
  readonly queue: number;
  /** Distance of the nearest instance from the camera, by which transparent batches are sorted. */
  readonly distance: number;
  /** Prepares this frame's instances for upload to the GPU. */
  finish(): void;
}

/** First render queue of transparent objects, which are drawn from far to near. */
export const SEE_THROUGH = 3000;
const SOLID = 2000;
const LAST_SOLID = SEE_THROUGH - 1;

/**
 * Render queue of a material. Opaque objects with a pass that writes no depth, such as an outline, are drawn after all
 * other opaque ones, as objects behind them would otherwise cover that pass.
 */
export function queueOf({ state }: Material, passes: readonly PassObject[]): number {
  const { renderQueue } = state;
  const isSolid = renderQueue >= SOLID && renderQueue < SEE_THROUGH;
  return isSolid && passes.some(leavesNoDepth) ? LAST_SOLID : renderQueue;
}

const leavesNoDepth = ({ material }: PassObject): boolean => !material.depthWrite;
