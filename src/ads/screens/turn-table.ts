/*
 * Runs a six-slot prize wheel: a press uses up the free turn or plays a video, `spin` draws the
 * winning slot before the wheel moves, and the animation only leads up to that slot. The drawn
 * slot is kept in the shared `wheelPrizes.ResultIndex`, where `pay` reads it, so one prize must be
 * paid before the next is drawn. The spin counter and the free turn are kept in `AdCache`. Closing
 * during a spin, or a video reward that arrives while closing, leads straight to `pay` without the
 * animation.
 */
import { clock, eases, Tween } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import {
  type ComponentClass,
  Controller,
  type UIBar,
  UIButton,
  UIComponent,
  UILoader,
  UIText,
} from '../../ui';
import { AdCache } from '../cache/ad-cache';
import { showVideoAd } from '../flows/rewarded-video';
import { layerState } from '../settings/layer-state';
import { SAVE_KEYS } from '../settings/save-keys';
import { onGameClass, openLayerScreen, requirePart, showEntry } from './layer-screen';
import { drawItems, wheelPrizes } from './wheel-prizes';
import { drawSlot, drawTurn, SPINS_TO_BEST, slotAt } from './wheel-spin';

interface Hooks {
  /** Called with the prize. An item has already been given to the player; a currency must be paid by this callback. */
  onChest?: ((screen: UIComponent, prize: W.ItemRow | string, amount: number) => void) | null;
  onClose?: ((screen: UIComponent) => void) | null;
}

interface TurnTableScreen extends UIComponent {
  start(hooks: Hooks): void;
}

/**
 * The literal types let the compiler check `item${slot}` against the fields `item0` to `item5`.
 */
const SLOTS = [0, 1, 2, 3, 4, 5] as const;
/** Milliseconds until an item that was won is replaced on the wheel. */
const ITEM_STAY = 800;

/**
 * Spins since the last best prize: `spin` raises the count and `pay` sets it back to 0.
 */
const turns = () => Number(AdCache.get(SAVE_KEYS.turn_num));
const isFree = () => Boolean(AdCache.get(SAVE_KEYS.free_turn));

/** Lucky wheel, laid out by one of the game's UI packages. Pays each spin's prize, even if the screen closes first. */
const makeTurnTable = (Base: ComponentClass): (new () => TurnTableScreen) =>
  class extends onGameClass(Base) {
    btn_close: UIButton = null!;
    btn_close1: UIButton | null = null;
    btn_free_start: UIButton = null!;
    btn_video_start: UIButton = null!;
    btn_center_start: UIButton | null = null;
    table: UIComponent = null!;
    lab_hint: UIText = null!;
    state: Controller = null!;
    num: Controller | null = null;
    progress: UIBar | null = null;
    item0: UIComponent = null!;
    item1: UIComponent = null!;
    item2: UIComponent = null!;
    item3: UIComponent = null!;
    item4: UIComponent = null!;
    item5: UIComponent = null!;
    private hooks: Hooks = {};
    /**
     * Items drawn for this showing of the wheel, by slot. A slot without an entry pays
     * `ResultType` and `MulList` instead.
     */
    private items = new Map<number, W.ItemRow>();
    /** True from the press of a spin button until the prize is paid, including a video in between. */
    private busy = false;
    /**
     * True only while a drawn prize is still unpaid, so unlike `busy` it stays false during a
     * video.
     */
    private spinning = false;
    /**
     * No slot has the number -1, so the first call of `showSlot` sets every light.
     */
    private lit = -1;

    override onConstruct(): void {
      super.onConstruct();
      this.checkParts();
      for (const button of [this.btn_close, this.btn_close1]) {
        if (button) FGUI.onClick(button, this, () => !this.busy && this.dispose());
      }
      FGUI.onClick(this.btn_free_start, this, this.spinFree);
      FGUI.onClick(this.btn_video_start, this, this.spinForVideo);
      if (this.btn_center_start) {
        FGUI.onClick(this.btn_center_start, this, () =>
          this.state.index === 0 ? this.spinFree() : this.spinForVideo(),
        );
      }
      this.showSkins();
      this.refresh();
    }

    start(hooks: Hooks): void {
      this.hooks = hooks;
    }

    override onClosing(): void {
      // Stopped before paying, or the tween's end could call `showResult` and pay the same prize
      // again.
      Tween.clearAll(this.table);
      if (this.spinning) this.pay();
      this.hooks.onClose?.(this);
    }

    private checkParts(): void {
      requirePart(this.btn_close, UIButton, '没btn_close点按钮或btn_close组件不是按钮');
      requirePart(this.btn_free_start, UIButton, '没btn_free_start点按钮或btn_free_start组件不是按钮');
      requirePart(this.btn_video_start, UIButton, '没btn_video_start点按钮或btn_video_start组件不是按钮');
      requirePart(this.table, UIComponent, '没有table或table不是组件');
      requirePart(this.lab_hint, UIText, '没有lab_hint或lab_hint不是文本');
      requirePart(this.state, Controller, '没有state或state不是控制器');
      for (const slot of SLOTS) {
        const item = this[`item${slot}`];
        requirePart(item, UIComponent, `没有item${slot}或item${slot}不是组件`);
        requirePart(item.getChild('ivAward'), UILoader, 'ivAward组件必须是图片装载器');
        requirePart(item.getChild('lbAward'), [UILoader, UIText], 'lbAward组件必须是图片装载器或文本');
      }
    }

    private showSkins(): void {
      // Must run before the lists are read, because it writes the pictures and replacement prizes
      // into them.
      this.items = drawItems();
      for (const slot of SLOTS) {
        const picture = this[`item${slot}`].getChild('ivAward')!;
        picture.icon = wheelPrizes.ImgList[slot];
        // The scale is also set back to 1, since a slot that showed an item may now hold a
        // replacement prize.
        picture.scaleX = picture.scaleY = this.items.has(slot) ? wheelPrizes.RewardScale : 1;
        showEntry(this[`item${slot}`].getChild('lbAward')!, wheelPrizes.TextList[slot]);
      }
    }

    private refresh(): void {
      const left = SPINS_TO_BEST - turns();
      this.state.index = isFree() ? 0 : 1;
      // Capped because the count can pass `SPINS_TO_BEST`: with an empty `BestRewards`, no win
      // resets it.
      if (this.num) this.num.index = Math.min(turns(), SPINS_TO_BEST);
      // The added 1 keeps the bar above zero at the start: 0 turns give 1, and 1 turn gives about
      // 34.3.
      if (this.progress) this.progress.value = (turns() / SPINS_TO_BEST) * 100 + 1;
      if (isFree()) this.lab_hint.text = '每日登录可免费抽奖1次';
      else this.lab_hint.text = left > 0 ? `${left}次之后必得最佳奖励` : '本次获得最佳奖励';
    }

    private spinFree(): void {
      if (this.busy) return;
      if (isFree()) {
        // Used up before the spin, so the `refresh` inside `spin` already switches the screen to
        // the video state.
        AdCache.set(SAVE_KEYS.free_turn, 0);
        this.spin();
      } else this.state.index = 1;
    }

    private spinForVideo(): void {
      if (this.busy) return;
      // Set before the video starts, so further presses are ignored until the reward leads to a
      // spin or the failure callback releases the buttons.
      this.busy = true;
      showVideoAd(
        () => this.spin(),
        () => {
          this.busy = false;
        },
      );
    }

    private spin(): void {
      // The reward for a video can arrive late, during another spin. That spin then ends at once with its prize.
      if (this.spinning) {
        // The old prize has to be paid here, before `ResultIndex` is overwritten below, and
        // without its tween, which would otherwise pay it a second time.
        Tween.clearAll(this.table);
        this.showResult();
      }
      // Counted before the draw, because `drawSlot` expects this spin to be included: a stored 2
      // becomes 3, which makes it a best spin.
      AdCache.add(SAVE_KEYS.turn_num);
      const slot = drawSlot(turns(), wheelPrizes.BestRewards);
      wheelPrizes.ResultIndex = slot;
      if (this.closing) {
        this.pay();
        return;
      }
      this.busy = this.spinning = true;
      this.refresh();
      const { angle, duration } = drawTurn(slot);
      // The final angle is measured from 0. Slot 2 with a scatter of -10 and 6 rounds gives 120 -
      // 10 + 2160 = 2270, which is 110 within a turn, and `slotAt` maps that back to slot 2.
      this.table.rotation = 0;
      clock.everyFrame(this, this.showSlot);
      Tween.to(this.table, { rotation: angle }, duration, eases.cubicOut, () => this.showResult());
    }

    /** Highlights the slot under the pointer. */
    private showSlot(): void {
      const slot = slotAt(this.table.rotation);
      if (slot === this.lit) return;
      for (const each of SLOTS) {
        const light = this[`item${each}`].getChild('light');
        if (light) light.visible = each === slot;
      }
      this.lit = slot;
    }

    private showResult(): void {
      this.showSlot();
      clock.clear(this, this.showSlot);
      // The won item stays visible for a moment. By the time the slots are drawn again, `pay` has
      // already handed it over.
      if (this.items.has(wheelPrizes.ResultIndex)) clock.once(ITEM_STAY, this, this.showSkins);
      this.pay();
      // The callback run by `pay` may have closed the screen.
      if (!this.closing) this.refresh();
    }

    private pay(): void {
      // Cleared first: if `onChest` closes the screen, `onClosing` must not find `spinning` set
      // and pay again.
      this.busy = this.spinning = false;
      const slot = wheelPrizes.ResultIndex;
      const item = this.items.get(slot);
      if (wheelPrizes.BestRewards.includes(slot)) AdCache.set(SAVE_KEYS.turn_num, 0);
      if (item) W.ItemBox.incItem(item);
      // Saved before the callback, so the item and the counter don't depend on what the callback
      // does.
      W.ICache.saveData();
      if (item) this.hooks.onChest?.(this, item, 1);
      else this.hooks.onChest?.(this, wheelPrizes.ResultType[slot], wheelPrizes.MulList[slot]);
    }
  };

/**
 * `Object.assign` returns `wheelPrizes` itself, so prizes that a game sets on `TurnTable` are the
 * ones the wheel reads.
 */
export const TurnTable = Object.assign(wheelPrizes, {
  TurnTablePath: 'res/atlas/fgui/TurnTable/Main',

  /** Opens the wheel, derived from `Base`, the game's own base class for screens. */
  OpenTurnTableUI(
    path: string,
    onChest?: Hooks['onChest'],
    onOpen?: ((screen: UIComponent) => void) | null,
    onClose?: Hooks['onClose'],
    Base: ComponentClass = UIComponent,
  ): void {
    const opened = (screen: TurnTableScreen) => {
      screen.start({ onChest, onClose });
      onOpen?.(screen);
    };
    openLayerScreen(path, makeTurnTable(Base), opened, layerState.isOppoSub);
  },
});
