import type { PlayerCache } from '../save/player-cache';

/** Tasks of one kind. A family reaches the task box through the cache that links it. */
export class TaskFamily {
  static _C: typeof PlayerCache;

  static load(cache: typeof PlayerCache): void {
    TaskFamily._C = cache;
  }
}

// No screen shows these kinds of tasks, so there is nothing to do for them beyond the link.
export class AchieveTask extends TaskFamily {}
export class InviteTask extends TaskFamily {}
export class LevelTask extends TaskFamily {}
export class TargetTask extends TaskFamily {}
