import type { DisplayNode } from '../../display';
import { FingerFollower } from './finger-follower';

/**
 * Calls back when a finger touches a panel, moves, and is lifted. `onMove` gets the finger's offset from the touch-down
 * in stage units, `onUp` whether the system cancelled the touch.
 */
export class TouchStick extends FingerFollower {
  constructor(
    touch_panel: DisplayNode | null,
    public caller: object | null,
    private readonly onDown: (() => void) | null,
    private readonly onUp: ((cancelled: boolean) => void) | null,
    private readonly onMove: ((x: number, y: number) => void) | null,
  ) {
    super(touch_panel);
  }

  override destroy(): void {
    super.destroy();
    this.caller = null;
  }

  protected override exeDown(_x: number, _y: number): void {
    this.onDown?.call(this.caller);
  }
  protected override exeMove(x: number, y: number): void {
    this.onMove?.call(this.caller, x, y);
  }
  protected override tellUp(cancelled: boolean): void {
    this.onUp?.call(this.caller, cancelled);
  }
}
