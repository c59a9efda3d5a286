import { filledScreen } from '../backdrop';
import { moveWithoutEnd } from '../endless-bar';
import { ScreenBinders } from '../screen-binders';

/** Above ordinary screens. */
const ORDER = 99;

/** Covers the change from one mode to the next with a bar that keeps moving. */
export class TransUI extends filledScreen(ScreenBinders.Loading.Trans, 'bg') {
  static instance: TransUI | null = null;

  override onConstruct(): void {
    super.onConstruct();
    TransUI.instance = this;
    this.order = ORDER;
    moveWithoutEnd(this.progress0, this);
  }

  override dispose(): void {
    if (TransUI.instance === this) TransUI.instance = null;
    super.dispose();
  }
}
