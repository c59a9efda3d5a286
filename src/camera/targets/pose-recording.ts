import type { Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import type { Node3D } from '../../scene3d';

/** Seconds between two samples of a recording. */
export const CACHE_STEP = 1 / 60;
/** Tolerance for rounding errors in frame times, as a fraction of a step. */
const EARLY = 0.001;

/** Position and rotation of a target at one moment. */
export class PoseSample {
  static readonly Empty: Readonly<PoseSample> = new PoseSample();
  readonly Pos = new W.Vec3();
  readonly Rot = new W.Quat();

  static of(place: Xyz, turn: Xyzw): PoseSample {
    const sample = new PoseSample();
    sample.Pos.setValue(place.x, place.y, place.z);
    sample.Rot.setValue(turn.x, turn.y, turn.z, turn.w);
    return sample;
  }
  static Lerp(a: PoseSample, b: PoseSample, t: number, out: PoseSample): void {
    W.Vec3.lerp(a.Pos, b.Pos, t, out.Pos);
    W.Quat.lerp(a.Rot, b.Rot, t, out.Rot);
  }
  cloneTo(out: PoseSample): void {
    this.Pos.cloneTo(out.Pos);
    this.Rot.cloneTo(out.Rot);
  }
}

/** Recorded movement of a target, sampled in equal time steps. */
class PoseCurve {
  private readonly m_Cache: PoseSample[] = [];

  constructor(
    readonly StartTime: number,
    readonly StepSize: number,
  ) {}

  get SampleCount(): number {
    return this.m_Cache.length;
  }

  Add(sample: PoseSample): void {
    this.m_Cache.push(sample);
  }

  /**
   * Adds samples up to the given time, interpolated from the previous sample to the new one; after a cut, adds copies
   * of the new one. False if the next sample isn't due yet.
   */
  FillTo(sample: PoseSample, time: number, isCut: boolean): boolean {
    const { StepSize, SampleCount } = this;
    const last = this.m_Cache[SampleCount - 1];
    const span = time - this.StartTime - (SampleCount - 1) * StepSize;
    for (let k = 1; (k - EARLY) * StepSize <= span; k++) {
      const filled = new PoseSample();
      if (isCut) sample.cloneTo(filled);
      else PoseSample.Lerp(last, sample, (k * StepSize) / span, filled);
      this.Add(filled);
    }
    return this.SampleCount > SampleCount;
  }

  /** Interpolates the pose at the given time, clamped to the first and the last sample. */
  Evaluate(time: number, out: PoseSample): void {
    const steps = Math.max(0, (time - this.StartTime) / this.StepSize);
    const index = Math.min(Math.floor(steps), this.SampleCount - 1);
    const next = this.m_Cache[index + 1];
    if (next) PoseSample.Lerp(this.m_Cache[index], next, steps - index, out);
    else (this.m_Cache[index] ?? PoseSample.Empty).cloneTo(out);
  }
}

interface RawPoseSample {
  Time: number;
  /** True if the camera cut to another view here: the movement since the previous sample isn't interpolated. */
  IsCut: boolean;
  Item: PoseSample;
}

/** Recording of one target's movement. */
export class TargetPoseTrack {
  Curve: PoseCurve | null = null;
  /** Sorted by time, at most one per step. */
  private readonly RawItems: RawPoseSample[] = [];
  private startTime = 0;

  /** Adds a sample. Replaces one of the same time step, and removes those after `time` if the time was set back. */
  AddRawItem(time: number, isCut: boolean, { transform }: Node3D): void {
    const items = this.RawItems;
    while (items.length > 0 && items[items.length - 1].Time > time) items.pop();
    if (items.length === 0) this.startTime = time;
    const last = items[items.length - 1];
    const sample = { Time: time, IsCut: isCut, Item: PoseSample.of(transform.position, transform.rotation) };
    if (last && this.stepOf(last.Time) === this.stepOf(time)) {
      sample.IsCut ||= last.IsCut;
      items.pop();
    }
    items.push(sample);
  }

  /** Turns the recorded samples into a curve. Without new samples, keeps the existing one. */
  CreateCurves(): void {
    const [first, ...others] = this.RawItems;
    if (!first) return;
    const curve = new PoseCurve(first.Time, CACHE_STEP);
    curve.Add(first.Item);
    let isCut = false;
    for (const { Item, Time, IsCut } of others) {
      isCut ||= IsCut;
      if (curve.FillTo(Item, Time, isCut)) isCut = false;
    }
    this.Curve = curve;
    this.RawItems.length = 0;
  }

  private stepOf(time: number): number {
    return Math.floor((time - this.startTime) / CACHE_STEP + EARLY);
  }
}
