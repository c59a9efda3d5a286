import { clock } from '../../../engine';
import { ScreenBinders } from '../screen-binders';

/** Above ordinary screens. */
const ORDER = 99;
const TICK = 10;
const STEP = 3;

/** Covers the change from one mode to the next with a bar that keeps moving. */
export class TransUI extends ScreenBinders.Loading.Trans {
  static instance: TransUI | null = null;
  private filled = 0;

  override onConstruct(): void {
    super.onConstruct();
    TransUI.instance = this;
    this.order = ORDER;
    clock.every(TICK, this, this.moveBar);
  }

  override dispose(): void {
    if (TransUI.instance === this) TransUI.instance = null;
    super.dispose();
  }

  /** Receives one step more than the full bar before it starts again. */
  private moveBar(): void {
    this.filled += STEP;
    this.progress0.value = this.filled;
    if (this.filled >= 100) this.filled = 0;
  }
}
