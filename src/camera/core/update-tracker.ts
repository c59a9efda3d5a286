import { clock as engineClock } from '../../engine';
import type { Node3D } from '../../scene3d';
import { TargetMotionRecord } from './target-motion-record';

const records = new Map<Node3D, TargetMotionRecord>();
let lastTime = Number.NaN;

/** Knows for every node that cameras look after on which clock it moves. */
export class UpdateTracker {
  /** Forgets how the targets moved. */
  static InitializeModule(): void {
    records.clear();
  }

  /** A target that nobody asked for yet counts as late, and is watched from now on. */
  static PreferredClockOf(target: Node3D): number {
    let record = records.get(target);
    if (!record) {
      record = new TargetMotionRecord(target, engineClock.frame);
      records.set(target, record);
    }
    return record.PreferredUpdate;
  }

  /** At most once for each time of the rig's core. */
  static OnUpdate(clock: number, currentTime: number): void {
    if (currentTime === lastTime) return;
    lastTime = currentTime;
    UpdateTracker.SampleTargets(clock);
  }

  static SampleTargets(clock: number): void {
    for (const record of records.values()) {
      if (record.target.destroyed) records.delete(record.target);
      else record.OnUpdate(engineClock.frame, clock);
    }
  }
}
