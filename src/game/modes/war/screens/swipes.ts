import type { Xy } from '../../../../engine';
import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/** Stage units that a finger goes for one step. */
const LENGTH = 100;

/** Cuts the way of a finger into steps. Each has its own direction, so that one stroke can go round corners. */
export class Steps {
  private readonly start: Xy = { x: 0, y: 0 };

  begin(x: number, y: number): void {
    this.start.x = x;
    this.start.y = y;
  }

  /** Angle of the step that ends here, or null. While the hero is busy no step begins. */
  goTo(x: number, y: number, isFree: boolean): number | null {
    const [dx, dy] = [x - this.start.x, y - this.start.y];
    if (isFree && Math.hypot(dx, dy) < LENGTH) return null;
    this.begin(x, y);
    return isFree ? W.JsC.Joystick2DTo3DForward(dx, dy) : null;
  }
}

/** Turns swipes into the hero's moves. */
export class Swipes {
  private readonly stick: W.JsC;
  private readonly steps = new Steps();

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
    this.steps.begin(0, 0);
    this.onTouch();
  }

  private move(x: number, y: number): void {
    const hero = MyS3D.game?.role_sc;
    if (!hero) return;
    const angle = this.steps.goTo(x, y, hero.isMoveRo());
    if (angle !== null) hero.setDirection(angle);
  }
}
