import type { PoolRow } from '../start/boot-section';

/** Parts of a group's load that are other files' business; those put theirs in. */
export const groupSteps = {
  /** Compiles what the group draws. */
  prewarm(_group: number, _mode: number, done: () => void): void {
    done();
  },
  /** Registers the group's pools and fills them. */
  fillPools(_rows: readonly PoolRow[], done: () => void): void {
    done();
  },
};
