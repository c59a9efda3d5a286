import { DataTexture, HalfFloatType, RGBAFormat } from 'three';
import type { PoseClip, PoseData } from '../files/pose-file';

let lastId = 0;

/** The clips of a model, ready for the graphics chip. */
export class PoseSet {
  readonly id = ++lastId;
  readonly texture: DataTexture;
  private readonly clips = new Map<string, PoseClip>();

  constructor(readonly data: PoseData) {
    this.texture = new DataTexture(data.texels, data.width, data.height, RGBAFormat, HalfFloatType);
    this.texture.needsUpdate = true;
    for (const clip of data.clips) this.clips.set(clip.name, clip);
  }

  clip(name: string): PoseClip | null {
    return this.clips.get(name) ?? null;
  }
}
