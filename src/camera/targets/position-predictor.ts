import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { EPSILON } from '../geometry/tolerance';

const NO_LIMIT = 1e30;
/** Parts of the smoothing time that speeding up and slowing down take: a halt shows sooner than a start. */
const SPEEDING_UP = 1 / 10;
const SLOWING_DOWN = 1 / 30;

const velocity = new W.Vec3();

/** Tells from a point's way so far where it is going. */
export class PositionPredictor {
  /** Seconds over which changes of speed are evened out. */
  Smoothing = 0;
  private readonly m_SmoothedVelocity = new W.Vec3();
  /** Carries the state of the smoothing from sample to sample. */
  private readonly m_SmoothDampVelocity = new W.Vec3();
  private readonly m_Pos = new W.Vec3();
  private m_HavePos = false;

  get IsEmpty(): boolean {
    return !this.m_HavePos;
  }

  Reset(): void {
    this.m_HavePos = false;
    this.m_SmoothDampVelocity.setValue(0, 0, 0);
    this.m_SmoothedVelocity.setValue(0, 0, 0);
  }

  /** Seconds since the last sample; below 0 everything begins anew. */
  AddSample(position: Xyz, deltaTime: number, _lookaheadTime?: number): void {
    if (deltaTime < 0) this.Reset();
    if (this.m_HavePos && deltaTime > EPSILON) this.follow(position, deltaTime);
    this.m_Pos.setValue(position.x, position.y, position.z);
    this.m_HavePos = true;
  }

  /** The point was put elsewhere, which is no movement. */
  ApplyPositionDelta(delta: Xyz): void {
    W.Vec3.add(this.m_Pos, delta, this.m_Pos);
  }

  /** The way that the point will go within the time. */
  PredictPositionDelta(lookaheadTime: number, out: W.Vec3): void {
    W.Vec3.scale(this.m_SmoothedVelocity, lookaheadTime, out);
  }

  PredictedPosition(lookaheadTime: number, out: W.Vec3): void {
    this.PredictPositionDelta(lookaheadTime, out);
    W.Vec3.add(this.m_Pos, out, out);
  }

  private follow(position: Xyz, deltaTime: number): void {
    const smoothed = this.m_SmoothedVelocity;
    W.Vec3.subtract(position, this.m_Pos, velocity);
    W.Vec3.div(velocity, deltaTime, velocity);
    const slower = W.Vec3.scalarLengthSquared(velocity) < W.Vec3.scalarLengthSquared(smoothed);
    const time = this.Smoothing * (slower ? SLOWING_DOWN : SPEEDING_UP);
    W.Vec3.damp(smoothed, velocity, this.m_SmoothDampVelocity, time, NO_LIMIT, deltaTime, smoothed);
  }
}
