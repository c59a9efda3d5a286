import type { Xy } from '../../../../engine';
import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/**
 * Minimum length in stage units of a finger movement that moves the hero by one room: normally, and for a single short
 * flick.
 */
const LENGTH = 100;
const FLICK = 50;
/** A thumb that drifts by at most this many stage units counts as resting. */
const REST = 25;
const QUARTER = Math.PI / 2;
/**
 * Largest angle between a finger movement and the nearest of the four directions. Beyond it, the finger may still be
 * turning.
 */
const CLEAR = Math.PI / 6;

/**
 * Splits the path of a finger into steps, each of which moves the hero by one room. The hero can thus go around corners
 * while the finger stays down.
 */
export class SwipeSteps {
  /** Where the current step of the finger's path began, and where the finger is now. */
  readonly start: Xy = { x: 0, y: 0 };
  readonly end: Xy = { x: 0, y: 0 };
  /** True while the current step is the first since touch-down. */
  private isWhole = true;

  begin(x: number, y: number): void {
    this.end.x = x;
    this.end.y = y;
    this.cut();
    this.isWhole = true;
  }

  /**
   * Updates the current step when the finger moves. Returns the step's direction once it is complete, else null. While
   * the hero is busy, the step begins again wherever the finger moves, except for the small drift of a resting thumb.
   */
  goTo(x: number, y: number, isFree: boolean): number | null {
    this.end.x = x;
    this.end.y = y;
    if (isFree) return this.lead(LENGTH, CLEAR);
    if (Math.hypot(x - this.start.x, y - this.start.y) > REST) this.cut();
    return null;
  }

  /**
   * Ends the current step when the finger is lifted. Returns the step's direction, or null if the step is too short or
   * the hero is busy. Only the first step since touch-down may be a short flick, since a long stroke often ends with a
   * small hook.
   */
  lift(isFree: boolean): number | null {
    return isFree ? this.lead(this.isWhole ? FLICK : LENGTH, QUARTER) : null;
  }

  /**
   * Direction of the current step in radians, rounded to a quarter turn. Null if the step is shorter than `length` or
   * its angle is more than `slant` away from that direction; otherwise a new step begins at the finger.
   */
  private lead(length: number, slant: number): number | null {
    const [dx, dy] = [this.end.x - this.start.x, this.end.y - this.start.y];
    const angle = W.JsC.Joystick2DTo3DForward(dx, dy);
    const way = QUARTER * Math.round(angle / QUARTER);
    if (Math.hypot(dx, dy) < length || Math.abs(angle - way) > slant) return null;
    this.cut();
    return way;
  }

  private cut(): void {
    this.start.x = this.end.x;
    this.start.y = this.end.y;
    this.isWhole = false;
  }
}

/** Turns swipes into the hero's moves. */
export class Swipes {
  readonly stick: W.JsC;
  readonly steps = new SwipeSteps();

  constructor(
    panel: UIObject,
    private readonly onTouch: () => void,
  ) {
    this.stick = new W.JsC(panel.node, this, this.take, this.letGo, this.move);
  }

  dispose(): void {
    this.stick.destroy();
  }

  private take(): void {
    GameData.game_start = true;
    this.steps.begin(this.stick.bgX, this.stick.bgY);
    this.onTouch();
  }

  private move(x: number, y: number): void {
    const { bgX, bgY } = this.stick;
    this.lead(this.steps.goTo(bgX + x, bgY + y, this.isFree));
  }

  private letGo(cancelled: boolean): void {
    if (!cancelled) this.lead(this.steps.lift(this.isFree));
  }

  private get isFree(): boolean {
    return MyS3D.game?.role_sc?.isMoveRo() ?? false;
  }

  private lead(angle: number | null): void {
    if (angle !== null) MyS3D.game?.role_sc?.setDirection(angle);
  }
}
