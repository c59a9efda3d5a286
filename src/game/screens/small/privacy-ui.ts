import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { CacheData } from '../../data/cache-data';
import { ScreenBinders } from '../screen-binders';
import { UiUtils } from '../utils/ui-utils';

/** Above every other screen. */
const ORDER = 100;

/** The terms on data. */
export class PrivacyUI extends ScreenBinders.Privacy.PrivacyUI {
  override onConstruct(): void {
    super.onConstruct();
    this.order = ORDER;
    FGUI.onClick(this.btn_agree, this, this.agree);
    // Nothing is asked of players who refuse, but they must get out of here.
    FGUI.onClick(this.btn_refuse, this, () => this.dispose());
  }

  private agree(): void {
    CacheData.set('agree', 1);
    W.ICache.saveData();
    UiUtils.eventDispatcher?.fire('close_agree');
    this.dispose();
  }
}
