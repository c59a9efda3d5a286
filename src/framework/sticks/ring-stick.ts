import type { DisplayNode } from '../../display';
import { type RingOptions, StickRing, type StickValues } from './stick-ring';
import { TouchStick } from './touch-stick';

type Report = ((...values: StickValues) => void) | undefined;

interface RingStickOptions extends RingOptions {
  caller?: object | null;
  /** Callbacks: `dcb` for the touch-down, `ucb` for the release, `mcb` for each move. */
  dcb?: () => void;
  ucb?: Report;
  mcb?: Report;
}

/** A touch joystick that shows a ring where the finger touches down, and a dot that follows the finger. */
export class RingStick extends TouchStick {
  readonly ring: StickRing;
  private last: StickValues = [0, 0, 0, 0];

  constructor(
    panel: DisplayNode,
    readonly pa: RingStickOptions = {},
  ) {
    super(panel, pa.caller ?? null, pa.dcb ?? null, null, null);
    this.ring = new StickRing(panel, pa);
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

  moveDot(x: number, y: number): StickValues {
    return this.ring.moveDot(this._cX, this._cY, x, y);
  }
  showRing(): void {
    this.ring.show(this._cX, this._cY);
    this.ring.measure(this.ring.bg.scaleX);
  }
  hideRing(): void {
    this.ring.hide();
  }

  override destroy(): void {
    super.destroy();
    this.ring.destroy();
  }

  protected override exeDown(x: number, y: number): void {
    this.last = [0, 0, 0, 0];
    super.exeDown(x, y);
    // The callback for the touch-down may have destroyed this stick.
    if (this.touch_panel) this.showRing();
  }
  protected override exeMove(x: number, y: number): void {
    this.last = this.moveDot(x, y);
    this.pa.mcb?.apply(this.caller, this.last);
  }
  protected override tellUp(): void {
    this.hideRing();
    this.pa.ucb?.apply(this.caller, this.last);
  }
}
