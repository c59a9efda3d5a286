import type { Xyz } from '../../engine';
import * as W from '../../framework';
import type { Component } from '../../scene3d';
import { PositionPredictor } from '../targets/position-predictor';
import { StageComponent } from '../virtual-camera/stage-component';
import { takeSettings } from './settings';

const centre = new W.Vec2();

/**
 * Base class of stages that keep a target at a point of the screen. The target moves freely in the dead zone, is
 * brought back with damping in the soft zone, and never leaves the soft zone. Points and sizes are fractions of the
 * screen, y down.
 */
export abstract class ScreenGuideStage extends StageComponent {
  /** Offset from the target to the point that is kept in place on screen, in the target's local axes. */
  readonly m_TrackedObjectOffset = new W.Vec3();
  /** Seconds by which the camera looks ahead of a moving target; 0 turns the lookahead off. */
  m_LookaheadTime = 0;
  /** How strongly the lookahead smooths changes of the target's velocity, in seconds. */
  m_LookaheadSmoothing = 0;
  /** Leaves vertical movement, such as jumps, out of the lookahead. */
  m_LookaheadIgnoreY = false;
  /** Point of the screen at which the target is kept: x from the right edge, y from the top. */
  m_ScreenX = 0.5;
  m_ScreenY = 0.5;
  m_DeadZoneWidth = 0;
  m_DeadZoneHeight = 0;
  m_SoftZoneWidth = 0.8;
  m_SoftZoneHeight = 0.8;
  /** Shifts the soft zone relative to the dead zone, by -0.5 to 0.5 of the difference between their sizes. */
  m_BiasX = 0;
  m_BiasY = 0;
  /** Puts the target exactly at `m_ScreenX` and `m_ScreenY` when the camera goes live. */
  m_CenterOnActivate = true;

  /** World position that the camera keeps at (`m_ScreenX`, `m_ScreenY`): target plus offset and lookahead. */
  readonly m_FramedPoint = new W.Vec3();
  protected readonly m_Predictor = new PositionPredictor();

  /** Names of the settings that are read from scene files and copied to clones. */
  protected abstract readonly settings: readonly string[];

  override _parse(record: { m_TrackedObjectOffset?: { x: number; y: number; z: number } }): void {
    const offset = record.m_TrackedObjectOffset;
    // The x axis is mirrored in scene files.
    if (offset) this.m_TrackedObjectOffset.setValue(-offset.x, offset.y, offset.z);
    takeSettings(this, record, this.settings);
  }

  override _cloneTo(other: Component): void {
    const stage = other as ScreenGuideStage;
    this.m_TrackedObjectOffset.cloneTo(stage.m_TrackedObjectOffset);
    takeSettings(stage, this, this.settings);
  }

  /** Writes the dead zone to `out`. Outside it, the target is brought back softly, with damping. */
  GetSoftGuideRect(out: W.Rect): void {
    out.Set(
      this.m_ScreenX - this.m_DeadZoneWidth / 2,
      this.m_ScreenY - this.m_DeadZoneHeight / 2,
      this.m_DeadZoneWidth,
      this.m_DeadZoneHeight,
    );
  }

  /** Writes the soft zone to `out`. Its edge is the hard limit for the target. */
  GetHardGuideRect(out: W.Rect): void {
    out.Set(
      this.m_ScreenX -
        this.m_SoftZoneWidth / 2 +
        this.m_BiasX * (this.m_SoftZoneWidth - this.m_DeadZoneWidth),
      this.m_ScreenY -
        this.m_SoftZoneHeight / 2 +
        this.m_BiasY * (this.m_SoftZoneHeight - this.m_DeadZoneHeight),
      this.m_SoftZoneWidth,
      this.m_SoftZoneHeight,
    );
  }

  /** Sets the dead zone, with `m_ScreenX` and `m_ScreenY` at its centre. A smaller soft zone grows to the same size. */
  set SoftGuideRect(rect: W.Rect) {
    const { Clamp } = W.Mathf;
    this.m_DeadZoneWidth = Clamp(rect.width, 0, 2);
    this.m_DeadZoneHeight = Clamp(rect.height, 0, 2);
    this.m_ScreenX = Clamp(rect.x + this.m_DeadZoneWidth / 2, -0.5, 1.5);
    this.m_ScreenY = Clamp(rect.y + this.m_DeadZoneHeight / 2, -0.5, 1.5);
    this.m_SoftZoneWidth = Math.max(this.m_SoftZoneWidth, this.m_DeadZoneWidth);
    this.m_SoftZoneHeight = Math.max(this.m_SoftZoneHeight, this.m_DeadZoneHeight);
  }

  /** Sets the size and the bias of the soft zone. A larger dead zone shrinks to the same size. */
  set OuterGuideRect(rect: W.Rect) {
    this.m_SoftZoneWidth = W.Mathf.Clamp(rect.width, 0, 2);
    this.m_SoftZoneHeight = W.Mathf.Clamp(rect.height, 0, 2);
    this.m_DeadZoneWidth = Math.min(this.m_DeadZoneWidth, this.m_SoftZoneWidth);
    this.m_DeadZoneHeight = Math.min(this.m_DeadZoneHeight, this.m_SoftZoneHeight);
    rect.gCenter(centre);
    this.m_BiasX = this.bias(centre.x - this.m_ScreenX, this.m_SoftZoneWidth - this.m_DeadZoneWidth);
    this.m_BiasY = this.bias(centre.y - this.m_ScreenY, this.m_SoftZoneHeight - this.m_DeadZoneHeight);
  }

  /** Writes the point's predicted movement within the lookahead time to `out`. */
  protected lookAhead(point: Xyz, up: Xyz, deltaTime: number, out: W.Vec3): void {
    out.setValue(0, 0, 0);
    if (this.m_LookaheadTime < this.Epsilon) return;
    this.m_Predictor.Smoothing = this.m_LookaheadSmoothing;
    this.m_Predictor.AddSample(point, deltaTime);
    this.m_Predictor.PredictPositionDelta(this.m_LookaheadTime, out);
    if (this.m_LookaheadIgnoreY) W.Vec3.onPlane(out, up, out);
  }

  private bias(shift: number, room: number): number {
    return room < this.Epsilon ? 0 : W.Mathf.Clamp(shift / room, -0.5, 0.5);
  }
}

/** How far a value lies outside a range: negative below it, positive above it. */
export function beyond(value: number, min: number, max: number): number {
  return value < min ? value - min : value > max ? value - max : 0;
}

/** Settings of `ScreenGuideStage` that are read from scene files and copied to clones. */
export const guideSettings = [
  'm_LookaheadTime',
  'm_LookaheadSmoothing',
  'm_LookaheadIgnoreY',
  'm_ScreenX',
  'm_ScreenY',
  'm_DeadZoneWidth',
  'm_DeadZoneHeight',
  'm_SoftZoneWidth',
  'm_SoftZoneHeight',
  'm_BiasX',
  'm_BiasY',
  'm_CenterOnActivate',
] as const;
