import { clamp01, Vec3, type Xyz } from '../../engine';
import type { Pixels } from '../pictures/pixels';

type Axis = 'x' | 'y' | 'z';

/** Which axis points up; the picture lies over the two others. */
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

/** How a place's red and green byte tell its height, 0 to 1. */
export type HeightCode = (red: number, green: number) => number;

export const byteHeight: HeightCode = (red) => red / 255;
/** Both as one number. */
export const wordHeight: HeightCode = (red, green) => (red * 256 + green) / 65535;
/** Red has the odd bits, green the even ones. */
export const wovenHeight: HeightCode = (red, green) => {
  let value = 0;
  for (let bit = 0; bit < 8; bit++) {
    value |= ((red >> bit) & 1) << (2 * bit + 1);
    value |= ((green >> bit) & 1) << (2 * bit);
  }
  return value / 65535;
};
const noHeight: HeightCode = () => 0;

/** What a file tells of a picture of heights. */
export interface HeightRecord {
  /** The picture's path relative to the file. */
  image: string;
  min: Xyz;
  max: Xyz;
  up?: UpAxis;
  offset?: number;
  rising?: boolean;
  /** Number of its code; each kind of file counts its own. */
  encoding?: number;
}

/** A picture of heights and the box that it is stretched over. */
export interface HeightBox {
  min: Xyz;
  max: Xyz;
  up: UpAxis;
  /** Added to the top. */
  offset: number;
  /** The darkest place is the lowest; else it is the highest. */
  rising: boolean;
  code: HeightCode;
}

export function heightBox(record: HeightRecord, code: HeightCode = noHeight): HeightBox {
  const { min, max, up = UpAxis.y, offset = 0, rising = false } = record;
  return { min, max, up, offset, rising, code };
}

/** The ground reaches a little below its box. */
const BELOW = 0.1;

export const upOf = (up: UpAxis): Axis => AXES[up][0];

/** Height at a place of the box's own space; outside it counts the nearest edge. The picture's x runs the other way. */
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

/** Degrees from one place on the ground up to another, below 0 downwards; 0 for one and the same. */
export function slopeBetween(from: Vec3, to: Vec3, up: UpAxis): number {
  const axis = upOf(up);
  to.cloneTo(level);
  level[axis] = from[axis];
  if (Vec3.distanceSquared(from, to) === 0) return 0;
  const angle = Vec3.AngleP(from, to, level);
  return to[axis] < from[axis] ? -angle : angle;
}

const level = new Vec3();
