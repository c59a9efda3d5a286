import type { RunList } from '../tree/run-list';
import { Batch } from './batches/batch';
import { type Drawn, SEE_THROUGH } from './batches/drawn';
import type { Drawable } from './drawable';
import type { Material } from './materials/material';
import type { Mesh } from './mesh';
import type { PoseSet } from './pose-set';
import { View } from './view';

/**
 * Distances of see-through things that lie flat, and of the shadows on them: farther than anything, so that whatever
 * stands on the ground comes after them.
 */
export const LYING_FLAT = 2e5;
export const GROUND_SHADOWS = 1e5;
/** A batch that was not drawn for so many frames gives its buffers back. */
const MAX_IDLE = 1200;

/** Writes one instance into the batch that draws it. */
export interface Placer {
  place(batch: Batch, slot: number, distance: number): void;
}

interface Waiting {
  placer: Placer;
  slot: number;
  batch: Batch;
  distance: number;
}

/** Gathers what a camera sees into batches and puts these into drawing order. */
export class DrawList {
  readonly view = new View();
  private readonly batches = new Map<string, Batch>();
  private readonly used: Drawn[] = [];
  private readonly waiting: Waiting[] = [];
  private readonly spare: Waiting[] = [];
  private picture = 0;
  private readonly age = (batch: Batch, key: string) => {
    if (++batch.idle < MAX_IDLE) return;
    batch.destroy();
    this.batches.delete(key);
  };
  private readonly visit = (drawable: Drawable) => {
    drawable.collect(this);
  };

  /** The batch for a sub-mesh; a renderer keeps it and asks again when one of these four has changed. */
  batchFor(mesh: Mesh, subMesh: number, material: Material, poses: PoseSet | null): Batch {
    const { drawnAs } = material;
    const key = `${mesh.id} ${subMesh} ${drawnAs.id} ${poses?.id ?? 0}`;
    let batch = this.batches.get(key);
    if (!batch) {
      batch = new Batch(mesh, subMesh, drawnAs, poses);
      this.batches.set(key, batch);
    }
    return batch;
  }

  begin(): void {
    this.used.length = 0;
    this.picture++;
  }

  gather(drawables: RunList<Drawable>): void {
    drawables.forEach(this.visit);
  }

  /** See-through instances wait until all are known, so that they can be sorted. */
  add(placer: Placer, slot: number, batch: Batch, distance: number): void {
    if (batch.material.state.renderQueue < SEE_THROUGH) {
      this.use(batch);
      placer.place(batch, slot, distance);
      return;
    }
    const entry = this.spare.pop() ?? { placer, slot, batch, distance };
    entry.placer = placer;
    entry.slot = slot;
    entry.batch = batch;
    entry.distance = distance;
    this.waiting.push(entry);
  }

  /** A draw that gathers its instances itself. */
  show(drawn: Drawn): void {
    this.used.push(drawn);
  }

  /** The draws of this picture in their order. */
  finish(): readonly Drawn[] {
    this.waiting.sort(fartherFirst);
    for (const entry of this.waiting) {
      this.use(entry.batch);
      entry.placer.place(entry.batch, entry.slot, entry.distance);
      this.spare.push(entry);
    }
    this.waiting.length = 0;
    for (const drawn of this.used) drawn.finish();
    return this.used.sort(drawingOrder);
  }

  /** Once a frame, after all pictures. */
  dropIdle(): void {
    this.batches.forEach(this.age);
  }

  private use(batch: Batch): void {
    if (batch.picture === this.picture) return;
    batch.begin(this.picture);
    this.used.push(batch);
  }
}

function fartherFirst(a: Waiting, b: Waiting): number {
  return b.distance - a.distance;
}

/** Lower queues first; see-through batches from far to near. */
function drawingOrder(a: Drawn, b: Drawn): number {
  return a.queue - b.queue || (a.queue >= SEE_THROUGH ? b.distance - a.distance : 0);
}
