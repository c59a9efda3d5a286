import { clock as engineClock } from '../../engine';

/** The rig's clock, in seconds. It only tells one pass from the next. */
export class RigTime {
  /** From 0 on it replaces the wall clock. */
  static override = -1;

  static get now(): number {
    return RigTime.override >= 0 ? RigTime.override : engineClock.wallClock() / 1000;
  }
}
