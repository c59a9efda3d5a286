import type { CloudSea } from './cloud-sea';

/** All angles are degrees. */
export interface SkyLook {
  /** Colours by height above the horizon, rising. */
  air: [height: number, color: string][];
  /** Far hills or islands, the farthest first. */
  ranges: Range[];
  clouds: CloudBank[];
  /** Instead of land. */
  sea?: CloudSea;
}

export interface Range {
  color: string;
  /** How high they reach and how low the gaps lie. */
  top: number;
  foot: number;
  /** Tops in a quarter of the round. */
  tops: number;
  seed: number;
}

export interface CloudBank {
  /** Height of the clouds' flat feet. */
  foot: number;
  /** Of the largest. */
  width: number;
  /** In a quarter of the round. */
  count: number;
  seed: number;
  light: string;
  shade: string;
  /** 1 solid, less lets the air through. */
  strength: number;
}

/** Puts its colour over the one below. `side` runs round the horizon from straight ahead, `height` up from it. */
export type Layer = (side: number, height: number, below: number[]) => number[];

/** The sky repeats after a quarter of the round. */
export const ROUND = 90;

/** The same side, counted from the middle: -45 to 45. */
export const fromMiddle = (side: number): number =>
  ((((side + ROUND / 2) % ROUND) + ROUND) % ROUND) - ROUND / 2;
