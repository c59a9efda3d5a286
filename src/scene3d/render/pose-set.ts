import { DataTexture, HalfFloatType, RGBAFormat } from 'three';
import { fromHalf } from '../files/half-float';
import type { PoseClip, PoseData } from '../files/pose-file';

let lastId = 0;

/** Animation clips of a model, with all poses in one texture. */
export class PoseSet {
  readonly id = ++lastId;
  readonly texture: DataTexture;
  /** Positions of the first bone, the hips: three numbers for each row of the texture. */
  readonly hips: Float32Array;
  private readonly clips = new Map<string, PoseClip>();

  constructor(readonly data: PoseData) {
    this.texture = new DataTexture(data.texels, data.width, data.height, RGBAFormat, HalfFloatType);
    this.texture.needsUpdate = true;
    this.hips = new Float32Array(data.height * 3);
    for (let i = 0; i < this.hips.length; i++)
      this.hips[i] = fromHalf(data.texels[Math.floor(i / 3) * data.width * 4 + 4 + (i % 3)]);
    for (const clip of data.clips) this.clips.set(clip.name, clip);
  }

  clip(name: string): PoseClip | null {
    return this.clips.get(name) ?? null;
  }

  /** Computes the hips' position in a pose written by an `Animator`, interpolated as in the shaders. */
  hipsIn(pose: Float32Array, out: Float32Array): void {
    const { hips } = this;
    for (let k = 0; k < 3; k++) {
      const now = mix(hips[pose[0] * 3 + k], hips[pose[1] * 3 + k], pose[2]);
      const old = mix(hips[pose[4] * 3 + k], hips[pose[5] * 3 + k], pose[6]);
      out[k] = mix(now, old, pose[3]);
    }
  }
}

const mix = (a: number, b: number, part: number): number => a + (b - a) * part;
