import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { CacheData } from '../../data/cache-data';
import { ScreenBinders } from '../screen-binders';
import { UiUtils } from '../utils/ui-utils';

/** Drawing order of this screen: above all others. */
const ORDER = 100;

/** Privacy terms, which the player can accept or refuse. */
export class PrivacyUI extends ScreenBinders.Privacy.PrivacyUI {
  override onConstruct(): void {
    super.onConstruct();
    this.order = ORDER;
    FGUI.onClick(this.btn_agree, this, this.agree);
    // Refusing only closes the screen: the game goes on without consent.
    FGUI.onClick(this.btn_refuse, this, () => this.dispose());
  }

  private agree(): void {
    CacheData.set('agree', 1);
    W.ICache.saveData();
    UiUtils.eventDispatcher?.fire('close_agree');
    this.dispose();
  }
}
