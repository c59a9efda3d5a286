import { randomFrom } from '../../src/content/pictures/painting/random';

/** Random numbers in an order that depends only on the seed. */
export class Chance {
  private readonly next: () => number;

  constructor(seed: number) {
    this.next = randomFrom(seed);
  }

  /** Random integer from 0 to `limit` - 1. */
  upTo(limit: number): number {
    return Math.floor(this.next() * limit);
  }

  /** Random entry; entries with a higher weight are more likely. */
  pick<T extends readonly [weight: number, ...unknown[]]>(entries: readonly T[]): T {
    let left = this.next() * entries.reduce((sum, [weight]) => sum + weight, 0);
    for (const entry of entries) {
      left -= entry[0];
      if (left < 0) return entry;
    }
    return entries[0];
  }
}
