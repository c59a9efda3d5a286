import { square } from '../../particles/square';
import type { Drawn, PassObject } from '../batches/drawn';
import { freeInstances } from '../batches/free-instances';
import { MaterialPasses } from '../batches/pass-set';
import type { Material } from '../materials/material';
import { InstanceBlock } from './instance-block';
import { SPRITE_SIZE, type SpriteStore } from './sprite-store';

/** Maximum number of sprites in one draw call. */
export const BATCH_SIZE = 1024;

/** Draws the sprites within a range of ids with one draw call. */
export class SpriteBatch implements Drawn {
  readonly distance = 0;
  count = 0;
  private readonly data = new Float32Array(BATCH_SIZE * SPRITE_SIZE);
  private readonly block = new InstanceBlock();
  private readonly material: MaterialPasses;

  constructor(material: Material) {
    const { geometry } = this.block;
    const mesh = square();
    geometry.setIndex(mesh.index);
    for (const [name, input] of Object.entries(mesh.vertexInputs(null))) geometry.setAttribute(name, input);
    this.block.setMat4Array('a_Data', this.data);
    this.material = new MaterialPasses(geometry, material, null);
  }

  get passes(): readonly PassObject[] {
    return this.material.list;
  }
  get queue(): number {
    return this.material.queue;
  }

  /** Copies the current sprites into the batch, starting with the id `first`. */
  take(store: SpriteStore, first: number): void {
    this.count = store.pack(first, first + BATCH_SIZE, this.data);
    this.block.setMat4Array('a_Data', this.data);
  }

  finish(): void {
    this.material.update();
    this.block.geometry.instanceCount = this.count;
  }

  destroy(): void {
    this.material.dispose();
    freeInstances(this.block.geometry);
  }
}
