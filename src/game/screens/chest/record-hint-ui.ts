import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';

/** Suggests sharing a victory. Only code outside the game can open this screen, by its path. */
export class RecordHintUI extends ScreenBinders.RecordHint.RecordHintUI {
  override onConstruct(): void {
    super.onConstruct();
    FGUI.onClick(this.btn_next, this, () => this.dispose());
    // Does nothing: the phone app has no function for sharing.
    FGUI.onClick(this.btn_share, this, () => {});
    this.tab.index = W.Ran.int(2, 0);
  }
}
