import type { Camera } from '../../tree/camera';
import { Component } from '../../tree/component';
import type { Animated } from '../../tree/scene';
import type { DrawList } from '../draw-list';
import type { Drawable } from '../drawable';
import type { Material } from '../materials/material';
import { BATCH_SIZE, SpriteBatch } from './sprite-batch';
import type { SpriteStore } from './sprite-store';

/** Component of a camera that draws sprites which only this camera sees. */
export class SpriteLayer extends Component implements Drawable, Animated {
  /** Called in each frame while the scene is running. */
  step: (() => void) | null = null;
  private readonly batches: SpriteBatch[] = [];

  override onEnable(): void {
    this.owner.scene?.animators.add(this);
    this.owner.scene?.drawables.add(this);
  }
  override onDestroy(): void {
    for (const batch of this.batches) batch.destroy();
    this.batches.length = 0;
  }

  advance(): void {
    this.step?.();
  }

  /** Copies the sprites for drawing. Must be called after sprites were added, removed or changed. */
  take(store: SpriteStore, material: Material): void {
    const needed = Math.max(1, Math.ceil(store.end / BATCH_SIZE));
    while (this.batches.length < needed) this.batches.push(new SpriteBatch(material));
    this.batches.forEach((batch, i) => {
      batch.take(store, i * BATCH_SIZE);
    });
  }

  collect(list: DrawList): void {
    if (list.view.camera !== (this.owner as Camera)) return;
    for (const batch of this.batches) if (batch.count > 0) list.show(batch);
  }
}
