import type { CloudSea } from './cloud-sea';

/** Description of a sky. Heights and widths are angles in degrees. */
export interface SkyLook {
  /** Colours by height above the horizon, from the bottom up. */
  air: [height: number, color: string][];
  /** Distant hills or islands, the farthest first. */
  ranges: Range[];
  clouds: CloudBank[];
  /** Clouds below the horizon. They are only visible in levels without land. */
  sea?: CloudSea;
}

export interface Range {
  color: string;
  /** `top` is the height of the highest hill, `foot` that of the lowest gap between two hills. */
  top: number;
  foot: number;
  /** Number of hills per 90 degrees of the horizon. */
  tops: number;
  seed: number;
}

export interface CloudBank {
  /** Height of the clouds' flat bottoms. */
  foot: number;
  /** Width of the largest cloud. */
  width: number;
  /** Number of clouds per 90 degrees of the horizon. */
  count: number;
  seed: number;
  light: string;
  shade: string;
  /** Opacity: 1 solid, 0 invisible. */
  strength: number;
}

/** Paints over the colour `below`. `side` is the angle along the horizon, `height` the angle above the horizon. */
export type Layer = (side: number, height: number, below: number[]) => number[];

/** Degrees along the horizon after which the sky repeats. */
export const ROUND = 90;

/** Wraps an angle along the horizon to the range from -45 to 45. */
export const fromMiddle = (side: number): number =>
  ((((side + ROUND / 2) % ROUND) + ROUND) % ROUND) - ROUND / 2;
