import { clock as engineClock } from '../../engine';

/** Current time in seconds. Only used to tell whether time has passed since the last update. */
export class RigTime {
  /** Time in seconds that replaces the wall clock; ignored while negative. */
  static override = -1;

  static get now(): number {
    return RigTime.override >= 0 ? RigTime.override : engineClock.wallClock() / 1000;
  }
}
