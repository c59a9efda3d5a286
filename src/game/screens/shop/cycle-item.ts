import * as FGUI from '../../../fgui';
import { ScreenBinders } from '../screen-binders';
import { ShopEvent, tellShop } from './shop-event';
import { ShopUI } from './shop-ui';

/** Dot that stands for one page of the shop's list. */
export class CycleItem extends ScreenBinders.Shop.CycleItem {
  index = 0;

  Refresh(index: number): void {
    this.index = index;
    this.select.index = index === ShopUI.instance?.page.index ? 1 : 0;
  }

  override onConstruct(): void {
    FGUI.onClick(this, this, () => tellShop(this, ShopEvent.CycleItemSelect));
  }
}
