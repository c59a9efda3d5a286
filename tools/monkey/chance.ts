/** Numbers from 0 to 1 that follow each other as if by chance, and always the same for a seed. */
export function chanceOf(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export class Chance {
  private readonly next: () => number;

  constructor(seed: number) {
    this.next = chanceOf(seed);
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
