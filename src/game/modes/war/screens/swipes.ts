import type { Xy } from '../../../../engine';
import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/** Stage units that a finger goes for one step, and those of a flick. */
const LENGTH = 100;
const FLICK = 50;
/** A thumb that rests drifts so far at most. */
const REST = 25;
const QUARTER = Math.PI / 2;
/** A step that slants more may still be turning: a thumb sets out or bends another way than it means. */
const CLEAR = Math.PI / 6;

/** Cuts the way of a finger into steps. Each has its own direction, so that one stroke can go round corners. */
export class SwipeSteps {
  /** Where the present step began, and where the finger is. */
  readonly start: Xy = { x: 0, y: 0 };
  readonly end: Xy = { x: 0, y: 0 };
  /** The step is all that the finger has done. */
  private isWhole = true;

  begin(x: number, y: number): void {
    this.end.x = x;
    this.end.y = y;
    this.cut();
    this.isWhole = true;
  }

  /**
   * The angle in which the step that ends here leads, or null. While the hero is busy no step begins; a thumb that only
   * waits for him may still flick.
   */
  goTo(x: number, y: number, isFree: boolean): number | null {
    this.end.x = x;
    this.end.y = y;
    if (isFree) return this.lead(LENGTH, CLEAR);
    if (Math.hypot(x - this.start.x, y - this.start.y) > REST) this.cut();
    return null;
  }

  /** The same as the finger is lifted: it won't turn any more. What is left of a longer stroke may be its hook. */
  lift(isFree: boolean): number | null {
    return isFree ? this.lead(this.isWhole ? FLICK : LENGTH, QUARTER) : null;
  }

  /** The nearest of the four ways. With its own angle he would run up for a stroke that rises by 31 degrees. */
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
  /** In stage units. */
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
