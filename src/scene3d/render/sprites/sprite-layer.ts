import type { Camera } from '../../tree/camera';
import { Component } from '../../tree/component';
import type { Animated } from '../../tree/scene';
import type { DrawList } from '../draw-list';
import type { Drawable } from '../drawable';
import type { Material } from '../materials/material';
import { BATCH_SIZE, SpriteBatch } from './sprite-batch';
import type { SpriteStore } from './sprite-store';

/** On a camera: shows sprites in its picture, and in no other. */
export class SpriteLayer extends Component implements Drawable, Animated {
  /** Once in each frame of the scene. */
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

  /** After sprites have come, gone or changed. */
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
