import type { DisplayNode } from '../../display';
import { clock } from '../../engine';
import { Event4 } from '../events/typed-event';
import { EventStick, StickCentre } from './event-stick';
import { type RingOptions, StickRing, type StickValues } from './stick-ring';

interface RingEventOptions extends Omit<RingOptions, 'sc'> {
  bgf?: number;
  /** Sends the event `EXE` with the latest values in every frame while the finger is down. */
  auto?: boolean;
  /** Leaves the dot where it is when the finger is lifted. */
  vmf?: boolean;
  /** Always keeps the dot on the rim of the ring. */
  rim?: boolean;
}

/**
 * A touch joystick that shows a ring, and a dot that follows the finger. Its events carry the values of `StickValues`.
 */
export class RingEventStick extends EventStick {
  /** Sent in every frame while the finger is down, if `auto` is set. */
  readonly EXE = new Event4<number, number, number, number>();
  readonly ring: StickRing;
  _data: StickValues = [0, 0, 0, 0];

  constructor(
    panel: DisplayNode,
    readonly pa: RingEventOptions = {},
  ) {
    super(panel);
    this.bgf = pa.bgf ?? StickCentre.touch;
    this.ring = new StickRing(panel, pa);
    this._rfR();
  }

  get bg(): StickRing['bg'] {
    return this.ring.bg;
  }
  get dot(): StickRing['dot'] {
    return this.ring.dot;
  }
  get radius(): number {
    return this.ring.radius;
  }
  /** Direction in which the stick is pushed, as an angle in radians. */
  get FwV(): number {
    return this._data[2];
  }

  _rfR(): void {
    this.ring.measure();
  }
  moveDot(x: number, y: number): StickValues {
    return this.ring.moveDot(this._cX, this._cY, x, y, this.pa.rim);
  }
  /** Moves the dot to the rim of the ring, at an angle in radians. */
  dotAngle(angle: number): void {
    this.ring.moveDot(this._cX, this._cY, Math.cos(angle), Math.sin(angle), true);
  }
  showRing(): void {
    this._rfR();
    this.ring.show(this._cX, this._cY, this.bgf !== StickCentre.fixed && !this.pa.vmf);
  }
  hideRing(): void {
    this.ring.hide(!this.pa.vmf);
  }
  exe(): void {
    this.EXE.Invoke(...this._data);
  }

  override destroy(): void {
    clock.clear(this, this.exe);
    super.destroy();
    this.ring.destroy();
  }

  protected override tellDown(x: number, y: number): void {
    this.showRing();
    this._data = this.moveDot(x, y);
    this.Down.Invoke(...this._data);
    if (!this.pa.auto || !this.touch_panel) return;
    this.exe();
    clock.everyFrame(this, this.exe);
  }

  protected override exeMove(x: number, y: number): void {
    const length = Math.hypot(x, y);
    const pull = this.bgf > 0 && length > this.bgf ? (length - this.bgf) / length : 0;
    if (pull > 0) {
      this._cX += x * pull;
      this._cY += y * pull;
      this.ring.show(this._cX, this._cY, false);
    }
    this._data = this.moveDot(x * (1 - pull), y * (1 - pull));
    this.Move.Invoke(...this._data);
  }

  protected override tellUp(): void {
    clock.clear(this, this.exe);
    this.hideRing();
    this.Up.Invoke(...this._data);
  }
}
