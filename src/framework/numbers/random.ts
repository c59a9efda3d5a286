import { clock, shuffle, type Xyz } from '../../engine';
import { fade, planeNoise, slope } from './noise';

const range = 233280;

/** Random numbers; those ending in R come from a sequence that a seed repeats. */
export class Random {
  static seed: number | undefined;

  /** Callers mostly pass the upper bound first, which then does not occur. */
  static real(first: number, second: number): number {
    return second + Math.random() * (first - second);
  }
  /** Rounded: both bounds occur, each half as often as a number between. */
  static int(first: number, second: number): number {
    return Math.round(Random.real(first, second));
  }
  /** True with this probability. */
  static bool(p: number): boolean {
    return p > Math.random();
  }

  /** Nearly normal about 0 with deviation 1, within -6 to 6. */
  static uND(): number {
    let sum = -6;
    for (let i = 0; i < 12; i++) sum += Math.random();
    return sum;
  }
  static ND(mean: number, deviation: number): number {
    return mean + Random.uND() * deviation;
  }
  static realND(mean: number, deviation: number, max: number, min: number): number {
    return Math.max(min, Math.min(max, Random.ND(mean, deviation)));
  }
  static intND(mean: number, deviation: number, max: number, min: number): number {
    return Math.round(Random.realND(mean, deviation, max, min));
  }

  static initSeed(seed: number): void {
    Random.seed = seed;
  }
  static realR(a = 0, b = 1): number {
    Random.seed = (9301 * (Random.seed ?? clock.now) + 49297) % range;
    return a + (Random.seed / range) * (b - a);
  }
  /** Never the second bound when it is the upper one. */
  static intR(a: number, b: number): number {
    return Math.floor(Random.realR(a, b));
  }
  static boolR(p: number): boolean {
    return p > Random.realR();
  }
  /** Moves a copy of the point about within the ranges; an axis with range 0 draws no number. */
  static jitterR(src: Xyz, out: Xyz, rangeX: number, rangeY: number, rangeZ: number, centre = 0.5): void {
    const shift = (width: number) => (width === 0 ? 0 : (Random.realR() - centre) * width);
    out.x = src.x + shift(rangeX);
    out.y = src.y + shift(rangeY);
    out.z = src.z + shift(rangeZ);
  }

  /** One element; the first and the last come half as often as those between. */
  static one<T>(list: readonly T[]): T | undefined {
    return list[Random.int(list.length - 1, 0)];
  }

  /** Some elements without repetition; the list itself when it has no more than that. */
  static pick<T>(list: T[], count: number): T[] {
    if (count >= list.length) return list;
    return shuffle([...list], count).slice(list.length - count);
  }

  /** Smooth noise of the plane. */
  static readonly PeN = planeNoise;
  static readonly Fade = fade;
  static readonly Grad = slope;
}
