import { Event4 } from '../events/typed-event';
import { FingerFollower } from './finger-follower';

type StickEvent = Event4<number, number, number, number>;

/** Special values of `EventStick.bgf`: the stick's centre is where the finger touches down, or never moves. */
export enum StickCentre {
  touch = -1,
  fixed = -2,
}

/**
 * A touch joystick without pictures. Its events carry the finger's offset from the centre in stage units, the angle of
 * this offset in radians, and the strength, which is always 1.
 */
export class EventStick extends FingerFollower {
  readonly Down: StickEvent = new Event4();
  readonly Up: StickEvent = new Event4();
  readonly Move: StickEvent = new Event4();
  /**
   * A value of `StickCentre` or, only in `RingEventStick`, the distance in stage units that the finger can move away
   * before the stick's centre follows.
   */
  bgf: number = StickCentre.touch;
  /** Position of a fixed centre, in the panel's own coordinates. */
  _oX = 0;
  _oY = 0;

  protected override exeDown(x: number, y: number): void {
    if (this.bgf === StickCentre.fixed) {
      this.touch_panel?.toStage(this._oX, this._oY, centre);
      this._cX = centre.x;
      this._cY = centre.y;
    }
    this.tellDown(x - this._cX, y - this._cY);
    // A mouse often stays still while its button is pressed, so its position is reported as a first move.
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
