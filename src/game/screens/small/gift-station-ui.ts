import { clock } from '../../../engine';
import { Global } from '../../settings/global';
import { payReward } from '../pay-reward';
import { ScreenBinders } from '../screen-binders';
import { offerVideo } from '../video-offer';

/** A gift that grows with the waiting. No mode offers it yet, so no class is bound to its layout. */
export class GiftStationUI extends ScreenBinders.GiftStation.GiftStationUI {
  gold_num = 200;
  /** Whole seconds since the last gift, and after how many the next one is full. */
  now_time = 0;
  max_time = 180;

  override onConstruct(): void {
    super.onConstruct();
    this.readTime();
    clock.every(1000, this, this.readTime);
  }

  /** Twice as much for a video; once more when the plain gift was taken meanwhile. */
  onBtnSure(): void {
    offerVideo(this, (isOpen) => this.give(this.gold_num * (isOpen ? 2 : 1), isOpen));
  }

  onBtnClose(): void {
    this.give(this.gold_num, true);
  }

  private readTime(): void {
    this.now_time = Math.floor((clock.now - Global.gift_time) / 1000);
  }

  private give(amount: number, isOpen: boolean): void {
    Global.gift_time = clock.now;
    payReward('gold', amount, isOpen ? this.main : null);
    if (isOpen) this.dispose();
  }
}
