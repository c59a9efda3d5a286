import type { Triple } from '../../../scene3d';
import { MeshBuilder } from '../../kit/shapes/mesh-builder';
import { mirrored, type Shape } from '../../kit/shapes/shape';
import type { Palette } from '../look/palette';
import { boneNumber, POSED_BONES } from '../motion/joints';
import { fullName } from '../skeleton/bones';

/** What a part is attached to: one bone, or for each point of the part, two bones and the weight of the second. */
type Hold = string | ((point: Triple) => [first: string, second: string, share: number]);

export interface PartOptions {
  /** Index of the material from whose palette the colour comes. */
  slot?: number;
  crease?: number;
  /** Range of the part's lightness, within 0 to 1. */
  light?: [low: number, high: number];
  uv?(point: Triple): [number, number];
}

/** Builds a soldier's mesh from parts, which are designed for a figure 1.6 units high and scaled by `size`. */
export class Figure {
  readonly mesh: MeshBuilder;

  constructor(
    name: string,
    private readonly palettes: Palette[],
    private readonly size: number,
  ) {
    this.mesh = new MeshBuilder(name, POSED_BONES.map(fullName));
  }

  add(shape: Shape, color: string, hold: Hold, options: PartOptions = {}): this {
    const { slot = 0, crease, light: [low, high] = [0, 1], uv } = options;
    const heights = shape.points.map(([, y]) => y);
    const [bottom, top] = [Math.min(...heights), Math.max(...heights)];
    const palette = this.palettes[slot];
    const { size } = this;
    const atRest = ([x, y, z]: Triple): Triple => [x / size, y / size, z / size];
    const scaled = {
      points: shape.points.map(([x, y, z]): Triple => [x * size, y * size, z * size]),
      faces: shape.faces,
    };
    this.mesh.add(
      scaled,
      {
        crease,
        uv: (point, normal) => {
          if (uv) return uv(atRest(point));
          const rise = (atRest(point)[1] - bottom) / Math.max(0.001, top - bottom);
          return palette.place(color, low + (high - low) * lightness(rise, normal[1]));
        },
        bones: (point) => {
          if (typeof hold === 'string') return [boneNumber(hold), boneNumber(hold), 0];
          const [first, second, share] = hold(atRest(point));
          return [boneNumber(first), boneNumber(second), share];
        },
      },
      slot,
    );
    return this;
  }

  /** Adds a part on the left side and its mirror image on the right. `bone` is the bone's name without "L" or "R". */
  pair(shape: Shape, color: string, bone: string, options?: PartOptions): this {
    this.add(shape, color, `L ${bone}`, options);
    return this.add(mirrored(shape), color, `R ${bone}`, options);
  }

  /** Adds a part and its mirror image, both attached to the same bone. */
  twice(shape: Shape, color: string, hold: Hold, options?: PartOptions): this {
    this.add(shape, color, hold, options);
    return this.add(mirrored(shape), color, hold, options);
  }
}

/** Lightness of a point on a part: the higher it is and the more it faces up, the lighter. */
export const lightness = (rise: number, up: number): number =>
  Math.min(1, Math.max(0, rise * 0.6 + (up * 0.5 + 0.5) * 0.4));
