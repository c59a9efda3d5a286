import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';

/** Suggests to share a victory. Opened by its path only. */
export class RecordHintUI extends ScreenBinders.RecordHint.RecordHintUI {
  override onConstruct(): void {
    super.onConstruct();
    FGUI.onClick(this.btn_next, this, () => this.dispose());
    // The phone app has nothing to share with.
    FGUI.onClick(this.btn_share, this, () => {});
    this.tab.index = W.Ran.int(2, 0);
  }
}
