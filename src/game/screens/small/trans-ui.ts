import { filledScreen } from '../backdrop';
import { moveWithoutEnd } from '../endless-bar';
import { ScreenBinders } from '../screen-binders';

/** Drawing order of this screen: above ordinary ones. */
const ORDER = 99;

/** Loading screen that is shown while the game changes to another mode. Its progress bar keeps moving. */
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
