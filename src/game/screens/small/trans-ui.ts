import { fillStage } from '../backdrop';
import { moveWithoutEnd } from '../endless-bar';
import { ScreenBinders } from '../screen-binders';

/** Above ordinary screens. */
const ORDER = 99;

/** Covers the change from one mode to the next with a bar that keeps moving. */
export class TransUI extends ScreenBinders.Loading.Trans {
  static instance: TransUI | null = null;

  override onConstruct(): void {
    super.onConstruct();
    TransUI.instance = this;
    this.order = ORDER;
    fillStage(this.getChild('bg')!);
    moveWithoutEnd(this.progress0, this);
  }

  override dispose(): void {
    if (TransUI.instance === this) TransUI.instance = null;
    super.dispose();
  }
}
