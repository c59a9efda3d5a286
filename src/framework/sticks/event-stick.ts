import { Event4 } from '../events/typed-event';
import { FingerFollower } from './finger-follower';

type StickEvent = Event4<number, number, number, number>;

/** Values of `bgf` besides a distance. */
export enum StickCentre {
  touch = -1,
  fixed = -2,
}

/** A stick that tells by events: the finger's way in stage units, its angle in radians, and 1. */
export class EventStick extends FingerFollower {
  readonly Down: StickEvent = new Event4();
  readonly Up: StickEvent = new Event4();
  readonly Move: StickEvent = new Event4();
  /** The centre: where the finger came down, fixed, or never further from the finger than this. */
  bgf: number = StickCentre.touch;
  /** The fixed centre, in the panel. */
  _oX = 0;
  _oY = 0;

  protected override exeDown(x: number, y: number): void {
    if (this.bgf === StickCentre.fixed) {
      this.touch_panel?.toStage(this._oX, this._oY, centre);
      this._cX = centre.x;
      this._cY = centre.y;
    }
    this.tellDown(x - this._cX, y - this._cY);
    // A pressed mouse need not move again.
    if (this._dw) this.exeMove(x - this._cX, y - this._cY);
  }
  protected override exeMove(x: number, y: number): void {
    this.Move.Invoke(x, y, Math.atan2(y, x), 1);
  }
  protected override tellUp(): void {
    this.Up.Invoke(0, 0, 0, 0);
  }

  protected tellDown(x: number, y: number): void {
    this.Down.Invoke(x, y, Math.atan2(y, x), 1);
  }
}

const centre = { x: 0, y: 0 };
