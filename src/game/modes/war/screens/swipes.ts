import type { Xy } from '../../../../engine';
import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/** Stage units that a finger goes for one step. */
const LENGTH = 100;
const QUARTER = Math.PI / 2;

/** Cuts the way of a finger into steps. Each has its own direction, so that one stroke can go round corners. */
export class Steps {
  /** Where the present step began, and where the finger is. */
  readonly start: Xy = { x: 0, y: 0 };
  readonly end: Xy = { x: 0, y: 0 };

  begin(x: number, y: number): void {
    this.start.x = this.end.x = x;
    this.start.y = this.end.y = y;
  }

  /**
   * Angle of the way that is nearest to the step which ends here, or null. With its own the hero would run up for a
   * stroke to the right that rises by 31 degrees. While he is busy no step begins.
   */
  goTo(x: number, y: number, isFree: boolean): number | null {
    this.end.x = x;
    this.end.y = y;
    const [dx, dy] = [x - this.start.x, y - this.start.y];
    if (isFree && Math.hypot(dx, dy) < LENGTH) return null;
    this.begin(x, y);
    return isFree ? QUARTER * Math.round(W.JsC.Joystick2DTo3DForward(dx, dy) / QUARTER) : null;
  }
}

/** Turns swipes into the hero's moves. */
export class Swipes {
  readonly stick: W.JsC;
  /** In stage units. */
  readonly steps = new Steps();

  constructor(
    panel: UIObject,
    private readonly onTouch: () => void,
  ) {
    this.stick = new W.JsC(panel.node, this, this.take, null, this.move);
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
    const hero = MyS3D.game?.role_sc;
    const { bgX, bgY } = this.stick;
    const angle = this.steps.goTo(bgX + x, bgY + y, hero?.isMoveRo() ?? false);
    if (angle !== null) hero?.setDirection(angle);
  }
}
