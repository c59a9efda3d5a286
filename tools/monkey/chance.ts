import { randomFrom } from '../../src/content/pictures/painting/random';

/** Chances that come in the same order for a seed. */
export class Chance {
  private readonly next: () => number;

  constructor(seed: number) {
    this.next = randomFrom(seed);
  }

  /** A whole number below the limit. */
  upTo(limit: number): number {
    return Math.floor(this.next() * limit);
  }

  /** One entry, each as often as its weight says. */
  pick<T extends readonly [weight: number, ...unknown[]]>(entries: readonly T[]): T {
    let left = this.next() * entries.reduce((sum, [weight]) => sum + weight, 0);
    for (const entry of entries) {
      left -= entry[0];
      if (left < 0) return entry;
    }
    return entries[0];
  }
}
