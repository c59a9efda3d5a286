import * as FGUI from '../../../fgui';
import { payReward } from '../pay-reward';
import { ScreenBinders } from '../screen-binders';
import { offerVideo } from '../video-offer';

/** Offers gold or diamonds for watching a video. */
export class AddGoldUI extends ScreenBinders.AddGold.AddGoldUI {
  static instance: AddGoldUI | null = null;

  gold_num = 5000;
  diamond_num = 500;
  /** Currency that the screen offers: 0 for gold, 1 for diamonds. */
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
    const from = isOpen ? this.main : null;
    if (this.type === 0) payReward('gold', this.gold_num, from);
    else payReward('diamond', this.diamond_num, from);
    if (isOpen) this.dispose();
  }
}
