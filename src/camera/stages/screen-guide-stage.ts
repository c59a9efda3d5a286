import type { Xyz } from '../../engine';
import * as W from '../../framework';
import type { Component } from '../../scene3d';
import { PositionPredictor } from '../targets/position-predictor';
import { StageComponent } from '../virtual-camera/stage-component';
import { takeSettings } from './settings';

const centre = new W.Vec2();

/**
 * A stage that holds its target at a point of the screen: freely inside the dead zone, softly inside the soft zone,
 * never outside it. Points and sizes are fractions of the screen, y downwards.
 */
export abstract class ScreenGuideStage extends StageComponent {
  /** From the target to the point that is framed, in the target's own frame. */
  readonly m_TrackedObjectOffset = new W.Vec3();
  /** Seconds by which the framed point runs ahead of the target; 0 for none. */
  m_LookaheadTime = 0;
  /** Seconds over which changes of its speed are evened out. */
  m_LookaheadSmoothing = 0;
  /** Jumps and stairs are not led. */
  m_LookaheadIgnoreY = false;
  /** Counts from the right edge of the picture. */
  m_ScreenX = 0.5;
  m_ScreenY = 0.5;
  m_DeadZoneWidth = 0;
  m_DeadZoneHeight = 0;
  m_SoftZoneWidth = 0.8;
  m_SoftZoneHeight = 0.8;
  /** Moves the soft zone within its room around the dead zone, -0.5 to 0.5. */
  m_BiasX = 0;
  m_BiasY = 0;
  /** Going live puts the target exactly on the screen point. */
  m_CenterOnActivate = true;

  /** Where the target with its offset stood in this frame, lookahead included. */
  readonly m_FramedPoint = new W.Vec3();
  protected readonly m_Predictor = new PositionPredictor();

  /** The plain values that scene files give and clones take over. */
  protected abstract readonly settings: readonly string[];

  override _parse(record: { m_TrackedObjectOffset?: { x: number; y: number; z: number } }): void {
    const offset = record.m_TrackedObjectOffset;
    // The authoring tool's x axis is mirrored.
    if (offset) this.m_TrackedObjectOffset.setValue(-offset.x, offset.y, offset.z);
    takeSettings(this, record, this.settings);
  }

  override _cloneTo(other: Component): void {
    const stage = other as ScreenGuideStage;
    this.m_TrackedObjectOffset.cloneTo(stage.m_TrackedObjectOffset);
    takeSettings(stage, this, this.settings);
  }

  /** The dead zone. */
  GetSoftGuideRect(out: W.Rect): void {
    out.Set(
      this.m_ScreenX - this.m_DeadZoneWidth / 2,
      this.m_ScreenY - this.m_DeadZoneHeight / 2,
      this.m_DeadZoneWidth,
      this.m_DeadZoneHeight,
    );
  }

  /** The soft zone. */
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

  /** Sets dead zone and screen point; the soft zone grows with them. */
  set SoftGuideRect(rect: W.Rect) {
    const { Clamp } = W.Mathf;
    this.m_DeadZoneWidth = Clamp(rect.width, 0, 2);
    this.m_DeadZoneHeight = Clamp(rect.height, 0, 2);
    this.m_ScreenX = Clamp(rect.x + this.m_DeadZoneWidth / 2, -0.5, 1.5);
    this.m_ScreenY = Clamp(rect.y + this.m_DeadZoneHeight / 2, -0.5, 1.5);
    this.m_SoftZoneWidth = Math.max(this.m_SoftZoneWidth, this.m_DeadZoneWidth);
    this.m_SoftZoneHeight = Math.max(this.m_SoftZoneHeight, this.m_DeadZoneHeight);
  }

  /** Sets the soft zone with its bias; the dead zone shrinks with it. */
  set OuterGuideRect(rect: W.Rect) {
    this.m_SoftZoneWidth = W.Mathf.Clamp(rect.width, 0, 2);
    this.m_SoftZoneHeight = W.Mathf.Clamp(rect.height, 0, 2);
    this.m_DeadZoneWidth = Math.min(this.m_DeadZoneWidth, this.m_SoftZoneWidth);
    this.m_DeadZoneHeight = Math.min(this.m_DeadZoneHeight, this.m_SoftZoneHeight);
    rect.gCenter(centre);
    this.m_BiasX = this.bias(centre.x - this.m_ScreenX, this.m_SoftZoneWidth - this.m_DeadZoneWidth);
    this.m_BiasY = this.bias(centre.y - this.m_ScreenY, this.m_SoftZoneHeight - this.m_DeadZoneHeight);
  }

  /** The way from the point to where it will be within the lookahead time. */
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

/** The settings above, by name. */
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
