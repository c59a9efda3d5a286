import type { PoolRow } from '../start/boot-section';

/** Steps in the loading of a content group. Other modules implement them by replacing these functions. */
export const groupSteps = {
  /** Compiles the shaders that a content group's resources need. */
  prewarm(_group: number, _mode: number, done: () => void): void {
    done();
  },
  /** Registers the pools of a content group and fills them. */
  fillPools(_rows: readonly PoolRow[], done: () => void): void {
    done();
  },
};
