import { clock, eases, Tween } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import type { UIComponent, UIObject } from '../../../ui';
import { CacheData } from '../../data/cache-data';
import { SwitchM0 } from '../../settings/switch-m0';
import { openOver } from '../open-over';
import { restButtons } from '../rest-buttons';
import { ScreenBinders } from '../screen-binders';
import { offerVideo } from '../video-offer';
import { PRIZES, type Prize, payPrize, picturesOf, promisePrize } from './prizes';
import { BEST_SLOT, drawSpin, SPINS_TO_BEST, type Spin, slotAt } from './spin';

/** Minimum milliseconds between two tick sounds. */
const TICK_REST = 90;
/** Degrees by which a passing slot pushes the needle, and milliseconds until it is back. */
const KICK = 16;
const KICK_TIME = 140;
const FAINT = 0.4;
const PRIZE_SOUND = 50025;
/** Milliseconds for which the prize is shown above the wheel. */
const PRIZE_TIME = 1300;
/** Milliseconds for which a won item stays on the wheel. */
const ITEM_STAY = 800;

/** The prize wheel: one free spin a day, more for videos. */
export class TurntableUI extends ScreenBinders.Turntable.TurntableUI {
  static prizes: readonly Prize[] = PRIZES;

  /** Slot at which the wheel will stop. */
  resultIndex = 0;
  is_turn = false;
  private prize = TurntableUI.prizes[0];
  /** Slot that is lit; -1 for none. */
  private lit = -1;
  private ticked = 0;

  override onConstruct(): void {
    super.onConstruct();
    this.showSkins();
    FGUI.onClick(this.btn_free_start, this, this.onBtnStart);
    FGUI.onClick(this.btn_start, this, this.onBtnStart);
    FGUI.onClick(this.btn_pro, this, () => openOver(this, ScreenBinders.Probability.ProbabilityUI.Path));
    FGUI.onClick(this.btn_close, this, () => {
      if (!this.is_turn) this.dispose();
    });
    this.video_icon9.visible = SwitchM0.VideoIconStatus !== 1;
    this.refreshData();
  }

  /** True while the wheel turns towards the best prize. */
  get is_max_award(): boolean {
    return this.is_turn && this.resultIndex === BEST_SLOT;
  }

  refreshData(): void {
    const turns = this.is_max_award ? SPINS_TO_BEST : CacheData.get('turn_num');
    this.tab.index = CacheData.get('free_turn') ? 0 : 1;
    this.pr_tag.index = Math.min(turns, SPINS_TO_BEST);
    this.lbHint.text =
      turns < SPINS_TO_BEST ? `${SPINS_TO_BEST - turns}次之后必得最佳奖励` : '本次获得最佳奖励';
  }

  /** Shows a slot's prize on the wheel. */
  showSkin(slot: number): void {
    const prize = TurntableUI.prizes[slot];
    const box = this.slot(slot);
    const [picture, text] = picturesOf(prize);
    box.getChild('ivAward')!.icon = picture;
    box.getChild('lbAward')!.icon = text;
    box.getController('item_type')!.index = prize.kind === 'item' ? 1 : 0;
  }

  onBtnStart(): void {
    if (this.is_turn) return;
    if (CacheData.get('free_turn')) {
      CacheData.set('free_turn', 0);
      this.startTable();
    } else this.spinForVideo();
  }

  /** Plays a video, then spins, even if there is a free spin left. The remote switch `is_turn_video` allows this. */
  onBtnVideoStart(): void {
    if (!this.is_turn && SwitchM0.is_turn_video) this.spinForVideo();
  }

  startTable(): void {
    // Ends a spin that is still running, as the phone app's reply to an earlier video may come late.
    if (this.is_turn) {
      Tween.clearAll(this.table);
      this.showResult();
    }
    const { angle, duration } = this.draw();
    this.is_turn = true;
    this.showWaiting();
    this.refreshData();
    // Reduces the wheel's angle to less than a full turn. The new spin continues from there.
    this.table.rotation %= 360;
    clock.everyFrame(this, this.showSlot);
    Tween.to(this.table, { rotation: angle }, duration, eases.cubicOut, () => this.showResult());
  }

  override dispose(animate = true): void {
    Tween.clearAll(this.table);
    // The close button does nothing during a spin, but other code may close the screen: this pays the prize.
    if (this.is_turn) this.pay(false);
    super.dispose(animate);
  }

  /** Plays a video, then spins the wheel. If the screen was closed meanwhile, pays a prize without a spin. */
  private spinForVideo(): void {
    offerVideo(this, (isOpen) => {
      if (isOpen) this.startTable();
      else {
        this.draw();
        this.pay(false);
      }
    });
  }

  private draw(): Spin {
    CacheData.add('turn_num');
    CacheData.add('turn_num_all');
    const spin = drawSpin(CacheData.get('turn_num'));
    if (spin.slot === BEST_SLOT) CacheData.set('turn_num', 0);
    this.resultIndex = spin.slot;
    this.prize = TurntableUI.prizes[spin.slot];
    promisePrize(this.prize);
    return spin;
  }

  private showSkins(): void {
    for (const slot of TurntableUI.prizes.keys()) this.showSkin(slot);
  }

  /** Lights the slot under the needle; the needle ticks at each new slot. */
  private showSlot(): void {
    const slot = slotAt(this.table.rotation);
    if (slot === this.lit) return;
    if (this.lit >= 0) this.slot(this.lit).getChild('light')!.visible = false;
    this.slot(slot).getChild('light')!.visible = true;
    this.lit = slot;
    this.tick();
  }

  private tick(): void {
    const needle = this.main.getChild('needle')!;
    needle.rotation = KICK;
    Tween.to(needle, { rotation: 0 }, KICK_TIME, eases.quadOut, undefined, 0, true);
    if (clock.now - this.ticked < TICK_REST) return;
    this.ticked = clock.now;
    W.Sound.playSound(FGUI.CLICK_SOUND, 1);
  }

  private slot(index: number): UIComponent {
    return this[`item${index}` as 'item0'];
  }

  private showResult(): void {
    this.showSlot();
    clock.clear(this, this.showSlot);
    W.Sound.playSound(PRIZE_SOUND, 1);
    this.pay(true);
    this.showPrize();
    this.showWaiting();
    // Disables the next spin's button for a moment, as it appears where the player may still be tapping.
    restButtons(this.btn_start);
    this.refreshData();
    if (this.prize.kind === 'item') clock.once(ITEM_STAY, this, this.showSkins);
  }

  private showPrize(): void {
    const middle = { x: this.table.x + this.table.width / 2, y: this.table.y + this.table.height / 2 };
    const { prize } = this;
    const isItem = prize.kind === 'item';
    const dress = (shown: UIObject) => {
      const parts = shown as UIComponent;
      parts.getChild('item')!.icon = isItem ? picturesOf(prize)[0] : '';
      parts.getChild('amount')!.text = isItem ? '' : `+${prize.amount}`;
    };
    FGUI.Anim.pop('ui://Turntable/Prize', middle, dress, 300, PRIZE_TIME, 250, this.main);
  }

  /** Hides the start buttons and fades the close button during a spin. */
  private showWaiting(): void {
    this.btn_free_start.visible = this.btn_start.visible = !this.is_turn;
    this.btn_close.alpha = this.is_turn ? FAINT : 1;
  }

  private pay(isSeen: boolean): void {
    this.is_turn = false;
    payPrize(this.prize, isSeen ? this.main : null);
  }
}
