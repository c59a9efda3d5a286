import { clamp01, Vec3, type Xyz } from '../../engine';
import type { Pixels } from '../pictures/pixels';

type Axis = 'x' | 'y' | 'z';

/** The axis that points up. The height map lies in the plane of the other two. */
export enum UpAxis {
  y = 0,
  z = 1,
  x = 2,
}

const AXES: Record<UpAxis, [up: Axis, across: Axis, along: Axis]> = {
  [UpAxis.y]: ['y', 'x', 'z'],
  [UpAxis.z]: ['z', 'x', 'y'],
  [UpAxis.x]: ['x', 'y', 'z'],
};

/** Decodes the height, 0 to 1, from the red and green values of a pixel. */
export type HeightCode = (red: number, green: number) => number;

export const byteHeight: HeightCode = (red) => red / 255;
/** Height with 16 bits: red is the high byte, green the low byte. */
export const wordHeight: HeightCode = (red, green) => (red * 256 + green) / 65535;
/** Height with 16 interleaved bits: red has the odd ones, green the even ones. */
export const wovenHeight: HeightCode = (red, green) => {
  let value = 0;
  for (let bit = 0; bit < 8; bit++) {
    value |= ((red >> bit) & 1) << (2 * bit + 1);
    value |= ((green >> bit) & 1) << (2 * bit);
  }
  return value / 65535;
};
const noHeight: HeightCode = () => 0;

/** Settings of a height map, as they are stored in a file. */
export interface HeightRecord {
  /** Path of the picture that contains the heights, relative to the file with these settings. */
  image: string;
  min: Xyz;
  max: Xyz;
  up?: UpAxis;
  offset?: number;
  rising?: boolean;
  /** Number of the `HeightCode` for the picture. `HeightmapSampler` and `HeightmapTerrain` number them differently. */
  encoding?: number;
}

/**
 * Settings of a height map. Its picture is stretched over the box from `min` to `max`. The heights range from just
 * below the box (`BELOW`) to `offset` above it.
 */
export interface HeightBox {
  min: Xyz;
  max: Xyz;
  up: UpAxis;
  /** How far the highest ground lies above the top of the box. */
  offset: number;
  /** True if dark pixels are low ground, false if they are high ground. */
  rising: boolean;
  code: HeightCode;
}

export function heightBox(record: HeightRecord, code: HeightCode = noHeight): HeightBox {
  const { min, max, up = UpAxis.y, offset = 0, rising = false } = record;
  return { min, max, up, offset, rising, code };
}

/** How far the lowest ground lies below the bottom of the box. */
const BELOW = 0.1;

export const upOf = (up: UpAxis): Axis => AXES[up][0];

/**
 * Height of the ground at a position, both in the coordinates of the box. Outside the box, the height at its nearest
 * edge. The picture lies on the ground mirrored left to right.
 */
export function heightAt(box: HeightBox, { width, height, data }: Pixels, place: Xyz): number {
  const [up, across, along] = AXES[box.up];
  const u = share(-place[across] - box.min[across], box.max[across] - box.min[across]);
  const v = share(place[along] - box.min[along], box.max[along] - box.min[along]);
  const row = height - 1 - Math.floor(v * (height - 1));
  const at = (row * width + Math.floor(u * (width - 1))) * 4;
  const ratio = box.code(data[at], data[at + 1]);
  const low = box.min[up] - BELOW;
  const high = box.max[up] + box.offset;
  return low + (high - low) * (box.rising ? ratio : 1 - ratio);
}

const share = (way: number, size: number): number => clamp01(size > 0 ? way / size : 0);

/** Slope from one point on the ground to another in degrees, negative downhill. 0 if both points are the same. */
export function slopeBetween(from: Vec3, to: Vec3, up: UpAxis): number {
  const axis = upOf(up);
  to.cloneTo(level);
  level[axis] = from[axis];
  if (Vec3.distanceSquared(from, to) === 0) return 0;
  const angle = Vec3.AngleP(from, to, level);
  return to[axis] < from[axis] ? -angle : angle;
}

const level = new Vec3();
