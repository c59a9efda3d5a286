import { clock as engineClock } from '../../engine';
import type { Node3D } from '../../scene3d';
import { RigTime } from './rig-time';
import { TargetMotionRecord } from './target-motion-record';
import { ClockKind } from './update-filter';

const records = new Map<Node3D, TargetMotionRecord>();
let lastTime = Number.NaN;

/** Knows for every node that cameras look after on which clock it moves. */
export class UpdateTracker {
  /** Forgets how the targets moved. */
  static InitializeModule(): void {
    records.clear();
  }

  /** A target that nobody asked for yet counts as late, and is watched from now on. */
  static PreferredClockOf(target: Node3D | null): number {
    if (!target) return ClockKind.Late;
    let record = records.get(target);
    if (!record) {
      record = new TargetMotionRecord(target, engineClock.frame);
      records.set(target, record);
    }
    return record.PreferredUpdate;
  }

  /** At most once for each time of the rig. */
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
