import { AmountCounter } from './amount-counter';
import { ScreenBinders } from './screen-binders';
import { UiUtils } from './utils/ui-utils';

const gold = new AmountCounter();
const diamonds = new AmountCounter();

/** Banner on the modes' screens with the player's gold. Coins fly to the banner created last. */
export class BannerGold extends ScreenBinders.Icon.BannerGold {
  override onConstruct(): void {
    UiUtils.banner_gold = this;
  }

  showAmount(amount: number): void {
    gold.show(this, this.lb_gold, amount);
  }

  override dispose(): void {
    if (UiUtils.banner_gold === this) UiUtils.banner_gold = null;
    super.dispose();
  }
}

/** Banner on the modes' screens with the player's diamonds. Diamonds fly to the banner created last. */
export class BannerDiamond extends ScreenBinders.Icon.BannerDiamond {
  override onConstruct(): void {
    UiUtils.banner_diamond = this;
  }

  showAmount(amount: number): void {
    diamonds.show(this, this.lb_diam, amount);
  }

  override dispose(): void {
    if (UiUtils.banner_diamond === this) UiUtils.banner_diamond = null;
    super.dispose();
  }
}
