import * as FGUI from '../../../fgui';
import { ScreenBinders } from '../screen-binders';

/** Lists the chances of the prize wheel. */
export class ProbabilityUI extends ScreenBinders.Probability.ProbabilityUI {
  override onConstruct(): void {
    super.onConstruct();
    FGUI.onClick(this.btn_close, this, () => this.dispose());
  }
}
