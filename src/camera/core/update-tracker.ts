import { clock as engineClock } from '../../engine';
import type { Node3D } from '../../scene3d';
import { RigTime } from './rig-time';
import { TargetMotionRecord } from './target-motion-record';
import { ClockKind } from './update-filter';

const records = new Map<Node3D, TargetMotionRecord>();
let lastTime = Number.NaN;

/** Records for each camera target whether it moves in fixed steps or in the late update. */
export class UpdateTracker {
  /** Forgets the movement of all targets. */
  static InitializeModule(): void {
    records.clear();
  }

  /** Returns the `ClockKind` in which the target moves. Starts tracking new targets, which count as `Late` at first. */
  static PreferredClockOf(target: Node3D | null): number {
    if (!target) return ClockKind.Late;
    let record = records.get(target);
    if (!record) {
      record = new TargetMotionRecord(target, engineClock.frame);
      records.set(target, record);
    }
    return record.PreferredUpdate;
  }

  /** Checks which targets have moved, unless `RigTime` is unchanged since the last call. */
  static OnUpdate(clock: number): void {
    const { now } = RigTime;
    if (now === lastTime) return;
    lastTime = now;
    UpdateTracker.SampleTargets(clock);
  }

  static SampleTargets(clock: number): void {
    for (const record of records.values()) {
      if (record.target.destroyed) records.delete(record.target);
      else record.OnUpdate(engineClock.frame, clock);
    }
  }
}
