import * as FGUI from '../../../fgui';
import { ScreenBinders } from '../screen-binders';
import { ShopEvent, tellShop } from './shop-event';

/** A dot for a page of the shelf. */
export class CycleItem extends ScreenBinders.Shop.CycleItem {
  index = 0;

  Refresh(index: number, isCurrent: boolean): void {
    this.index = index;
    this.select.index = isCurrent ? 1 : 0;
  }

  override onConstruct(): void {
    FGUI.onClick(this, this, () => tellShop(this, ShopEvent.CycleItemSelect));
  }
}
