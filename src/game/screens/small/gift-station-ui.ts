import { clock } from '../../../engine';
import { Global } from '../../settings/global';
import { payReward } from '../pay-reward';
import { ScreenBinders } from '../screen-binders';
import { offerVideo } from '../video-offer';

/** Gives gold from time to time, more for a video. No mode opens this screen yet, so no layout is bound to it. */
export class GiftStationUI extends ScreenBinders.GiftStation.GiftStationUI {
  gold_num = 200;
  /** Seconds since the last gift, and the full waiting time for the next one. */
  now_time = 0;
  max_time = 180;

  override onConstruct(): void {
    super.onConstruct();
    this.readTime();
    clock.every(1000, this, this.readTime);
  }

  /** Pays double after a video. If closing the screen has already paid the single amount, only the rest follows. */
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
