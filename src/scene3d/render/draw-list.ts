import type { RunList } from '../tree/run-list';
import { Batch } from './batches/batch';
import { type Drawn, SEE_THROUGH } from './batches/drawn';
import type { Drawable } from './drawable';
import type { Material } from './materials/material';
import type { Mesh } from './mesh';
import type { PoseSet } from './pose-set';
import { View } from './view';

/**
 * Distances for sorting transparent objects, the farthest first: objects that lie flat on the ground get `LYING_FLAT`
 * added, all foot shadows have `GROUND_SHADOWS`. So flat objects are drawn first, then shadows, then all others.
 */
export const LYING_FLAT = 2e5;
export const GROUND_SHADOWS = 1e5;
/** Frames without a draw after which a batch frees its buffers. */
const MAX_IDLE = 1200;

/** Object that writes its instances into a batch. `slot`: index of the material. `distance`: from the camera. */
export interface Placer {
  place(batch: Batch, slot: number, distance: number): void;
}

interface Waiting {
  placer: Placer;
  slot: number;
  batch: Batch;
  distance: number;
}

/** Collects what a camera sees into batches, and sorts these into drawing order. */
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

  /** Returns or creates the batch for a sub-mesh. Callers may keep it until it is destroyed or an argument changes. */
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

  /** Adds the instances of `placer` to a batch. Transparent ones are only added in `finish`, which sorts them first. */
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

  /** Adds a batch that already contains its instances. */
  show(drawn: Drawn): void {
    this.used.push(drawn);
  }

  /** Returns all batches that have got instances since the last `begin`, in drawing order. */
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

  /** Frees batches that haven't been drawn for `MAX_IDLE` frames. Must be called once per frame. */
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

/** Lower queues first; within the transparent ones, far batches before near ones. */
function drawingOrder(a: Drawn, b: Drawn): number {
  return a.queue - b.queue || (a.queue >= SEE_THROUGH ? b.distance - a.distance : 0);
}
