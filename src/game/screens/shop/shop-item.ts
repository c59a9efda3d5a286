import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';
import { ShopEvent, tellShop } from './shop-event';
import { ShopUI } from './shop-ui';
import { isWorn } from './skins';

/** Pages of the controller `tab`: how the player gets the skin, or that he owns it or uses it. */
const PRICE = 1;
const VIDEO = 2;
const OWN = 3;
const IN_USE = 4;
const WHEEL = 6;
const PRICES: Record<string, number> = { video_chip: VIDEO, turn_cur: WHEEL };

/** A skin in the shop's list. */
export class ShopItem extends ScreenBinders.Shop.ShopItem {
  data: W.ItemConditionSet | null = null;

  /** Shows the item `set` at the index `at` of the list. If it is the skin in use, selects it and turns to its page. */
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

  // The next four methods are only for code outside the game: in the game, the buttons with these names ignore touches.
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
