import { clock, shuffle, type Xyz } from '../../engine';
import { fade, planeNoise, slope } from './noise';

const range = 233280;

/** Random numbers. Methods ending in R use a sequence that can be repeated by setting the seed. */
export class Random {
  static seed: number | undefined;

  /** Random number between two bounds. `first` itself is never returned; callers mostly pass the upper bound first. */
  static real(first: number, second: number): number {
    return second + Math.random() * (first - second);
  }
  /** Random integer, bounds included. Each bound is half as likely as the numbers between. */
  static int(first: number, second: number): number {
    return Math.round(Random.real(first, second));
  }
  /** True with the probability `p`. */
  static bool(p: number): boolean {
    return p > Math.random();
  }

  /** Random number with an almost normal distribution: mean 0, standard deviation 1, limited to -6 to 6. */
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
  /** Random integer from a up to, but not including, b. */
  static intR(a: number, b: number): number {
    return Math.floor(Random.realR(a, b));
  }
  static boolR(p: number): boolean {
    return p > Random.realR();
  }
  /**
   * Writes a random position around `src` to `out`: by default up to half of each range away, in either direction. An
   * axis with range 0 takes no number from the random sequence.
   */
  static jitterR(src: Xyz, out: Xyz, rangeX: number, rangeY: number, rangeZ: number, centre = 0.5): void {
    const shift = (width: number) => (width === 0 ? 0 : (Random.realR() - centre) * width);
    out.x = src.x + shift(rangeX);
    out.y = src.y + shift(rangeY);
    out.z = src.z + shift(rangeZ);
  }

  /** Random element. The first and the last are half as likely as the others. */
  static one<T>(list: readonly T[]): T | undefined {
    return list[Random.int(list.length - 1, 0)];
  }

  /** `count` random elements without repetition. If the list has no more than `count` elements, the list itself. */
  static pick<T>(list: T[], count: number): T[] {
    if (count >= list.length) return list;
    return shuffle([...list], count).slice(list.length - count);
  }

  /** Smooth 2D noise, and the two functions it is built from. */
  static readonly PeN = planeNoise;
  static readonly Fade = fade;
  static readonly Grad = slope;
}
