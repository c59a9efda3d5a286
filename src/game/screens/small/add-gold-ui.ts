import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { GoldAnim } from '../gold-anim';
import { ScreenBinders } from '../screen-binders';
import { UiUtils } from '../utils/ui-utils';
import { offerVideo } from '../video-offer';

/** Pays gold or diamonds for a video. */
export class AddGoldUI extends ScreenBinders.AddGold.AddGoldUI {
  static instance: AddGoldUI | null = null;

  gold_num = 5000;
  diamond_num = 500;
  /** 0 gold, 1 diamonds. */
  type = 0;

  override onConstruct(): void {
    super.onConstruct();
    AddGoldUI.instance = this;
  }

  initData(type: number): void {
    this.type = type;
    this.tag.index = type;
    FGUI.onClick(this.btn_close, this, () => this.dispose());
    FGUI.onClick(this.btn_video, this, () => offerVideo(this, (isOpen) => this.pay(isOpen)));
  }

  override dispose(animate = true): void {
    if (AddGoldUI.instance === this) AddGoldUI.instance = null;
    super.dispose(animate);
  }

  private pay(isOpen: boolean): void {
    const start = isOpen ? this.main : null;
    if (this.type === 0) {
      W.ICache.addGold(this.gold_num);
      GoldAnim.showGold(start, UiUtils.banner_gold);
    } else {
      W.ICache.addDiamond(this.diamond_num);
      GoldAnim.showDiamond(start, UiUtils.banner_diamond);
    }
    W.ICache.saveData();
    if (isOpen) this.dispose();
  }
}
