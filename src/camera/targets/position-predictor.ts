import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { EPSILON } from '../geometry/tolerance';

const NO_LIMIT = 1e30;
/**
 * Fractions of `Smoothing` that apply while the point speeds up or slows down. The second is smaller, so that the
 * prediction stops soon after the point.
 */
const SPEEDING_UP = 1 / 10;
const SLOWING_DOWN = 1 / 30;

const velocity = new W.Vec3();

export class PositionPredictor {
  /** How strongly changes of velocity are smoothed, in seconds. */
  Smoothing = 0;
  private readonly m_SmoothedVelocity = new W.Vec3();
  /** Internal state of the smoothing, kept between samples. */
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

  /** Adds a position, `deltaTime` seconds after the last one. A negative `deltaTime` restarts the prediction. */
  AddSample(position: Xyz, deltaTime: number, _lookaheadTime?: number): void {
    if (deltaTime < 0) this.Reset();
    if (this.m_HavePos && deltaTime > EPSILON) this.follow(position, deltaTime);
    this.m_Pos.setValue(position.x, position.y, position.z);
    this.m_HavePos = true;
  }

  /** Shifts the last position after the point was teleported, so that the jump doesn't count as movement. */
  ApplyPositionDelta(delta: Xyz): void {
    W.Vec3.add(this.m_Pos, delta, this.m_Pos);
  }

  /** Predicted movement within the lookahead time. */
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
