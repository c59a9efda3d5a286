import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';
import { ShopEvent, tellShop } from './shop-event';
import { ShopUI } from './shop-ui';
import { isWorn } from './skins';

/** Pages of `tab`. */
const PRICE = 1;
const VIDEO = 2;
const OWN = 3;
const IN_USE = 4;
const WHEEL = 6;
const PRICES: Record<string, number> = { video_chip: VIDEO, turn_cur: WHEEL };

/** A skin on the shelf. */
export class ShopItem extends ScreenBinders.Shop.ShopItem {
  data: W.ItemConditionSet | null = null;

  /** Shows what stands at this place of the shelf. The skin in use chooses itself, and its page. */
  Refresh(set: W.ItemConditionSet, at: number): void {
    this.data = set;
    this.select.index = 0;
    this.img_icon.url = `ui://Icon/${set.getItemField('ic')}`;
    this.lb_diamond.text = W.Str.toGold(set.conditions[0].price);
    if (set.state === 2) this.showUse(isWorn(set));
    else this.tab.index = PRICES[set.getPriceKey()] ?? PRICE;
    if (!isWorn(set)) return;
    ShopUI.instance?.turnToUsed(at);
    tellShop(this, ShopEvent.ItemSelect);
  }

  showUse(isInUse: boolean): void {
    this.tab.index = isInUse ? IN_USE : OWN;
  }

  // For callers from outside: the layout's buttons of these names take no presses.
  onBtnUse(): void {
    ShopUI.instance?.onBtnUse(this);
  }
  onBtnGold(): void {
    ShopUI.instance?.onBtnGold(this.data);
  }
  onBtnVideo(): void {
    ShopUI.instance?.onBtnVideo(this.data);
  }
  onBtnDiamond(): void {
    ShopUI.instance?.onBtnDiamond(this.data);
  }

  override onConstruct(): void {
    FGUI.onClick(this, this, () => tellShop(this, ShopEvent.ItemSelect));
  }
}
