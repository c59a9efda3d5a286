import { clock, type Ease, eases } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { KitTween, Transition, UIBar, UIButton, type UIComponent, UIDigits, UIText } from '../../ui';
import { AdEvent } from '../flows/events';
import { showVideoAd } from '../flows/rewarded-video';
import { layerState, switches } from '../settings/layer-state';
import { fitMain, openLayerScreen, playClick, requirePart } from './layer-screen';

type Callback = (() => void) | null;

/** Above the game's own screens. */
const ORDER = 99;
const FULL = 100;
const STEP = 10;
/** What the bar loses in a millisecond, of a frame that counts for no more than so many. */
const LOSS = 0.04;
const LONGEST_FRAME = 16.6;
const MOVE_SECONDS = 0.25;
/** Milliseconds for which the open chest stays. */
const STAY = 2000;
/** Half way through the tapping a video comes. */
const VIDEO_TYPE = 1;

/** A chest that springs open under quick fingers. */
class QuickClickScreen extends FGUI.UIComp {
  main: UIComponent | null = null;
  btn_click: UIButton = null!;
  progress: UIBar = null!;
  ani_open: Transition = null!;
  lab_gold: UIText = null!;

  private readonly type = switches().quick_click_ui_type;
  private readonly playsVideo = switches().quick_video_rate / 100 >= Math.random();
  private asked = false;
  private opening = false;
  private tapped = 0;
  private onChest: Callback = null;
  private onClose: Callback = null;
  private sound: string | null = null;

  override onConstruct(): void {
    super.onConstruct();
    requirePart(this.btn_click, UIButton, '没有狂点按钮或btn_click组件不是按钮');
    requirePart(this.progress, UIBar, '没有狂点进度条或progress组件不是进度条');
    requirePart(this.ani_open, Transition, '没有宝箱打开动画或ani_open组件不是动画');
    requirePart(this.lab_gold, [UIText, UIDigits], '没有金币文本或lab_gold组件不是label');
    this.order = ORDER;
    this.pivotX = this.pivotY = 0.5;
    fitMain(this.main);
    this.btn_click.on('click', this, this.tap);
    clock.everyFrame(this, this.sink);
    if (this.type > VIDEO_TYPE) clock.once(QuickClick.QuickClickTimeTotal, this, this.leave);
    this.grow(0, 1, eases.backOut);
  }

  start(gold: number, onChest: Callback, onClose: Callback, sound: string | null): void {
    Object.assign(this, { onChest, onClose, sound });
    this.lab_gold.text = `+${W.Str.toGold(gold)}`;
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    this.onClose?.();
    AdEvent.dispatcher.fire(AdEvent.close_quick_click);
  }

  private tap(): void {
    if (this.opening || clock.now - this.tapped <= QuickClick.QuickClickDelay) return;
    this.tapped = clock.now;
    playClick(this.sound);
    this.progress.value += STEP;
    const isVideoDue = this.type === VIDEO_TYPE && this.playsVideo && !this.asked;
    if (this.progress.value >= FULL) {
      // While a video is on its way, the chest waits for that.
      if (!this.asked) this.open();
    } else if (isVideoDue && this.progress.value >= switches().quick_video_value) {
      this.asked = true;
      const open = () => this.open();
      showVideoAd(open, open);
    }
  }

  private sink(): void {
    this.progress.value = Math.max(0, this.progress.value - LOSS * Math.min(LONGEST_FRAME, clock.delta));
  }

  private open(): void {
    if (this.disposed || this.opening) return;
    this.opening = true;
    this.progress.value = FULL;
    FGUI.stopAllOf(this);
    this.ani_open.play(() => {
      this.onChest?.();
      clock.once(STAY, this, this.leave);
    });
  }

  private leave(): void {
    this.btn_click.visible = false;
    this.grow(1, 0, eases.backIn, () => this.dispose());
  }

  private grow(from: number, to: number, ease: Ease, done?: () => void): void {
    const step = (scale: number) => {
      this.scaleX = this.scaleY = scale;
    };
    step(from);
    new KitTween(this, { from, to, seconds: MOVE_SECONDS, ease, step, done });
  }
}

export const QuickClick = {
  QuickClickH: 'res/atlas/fgui/QuickClickH/Main',
  QuickClickV: 'res/atlas/fgui/QuickClickV/Main',
  /** Milliseconds after which chests of the types 2 and 3 close by themselves. */
  QuickClickTimeTotal: 60_000,
  /** A finger that comes back within so many milliseconds has not left. */
  QuickClickDelay: 10,
  // Sizes and speed for adverts under the player's finger. None is put there, so nobody reads them.
  QuickClickRate: 4,
  QuickClickGridWidth: 65,
  QuickClickGridHeight: 80,
  QuickClickBannerHeight: 115,

  /** Between two games. Whatever waits for the chest goes on when it has closed, or cannot be opened. */
  OpenQuickClickUI(
    path: string,
    gold: number,
    onChest: Callback = null,
    onOpen: Callback = null,
    onClose: Callback = null,
    soundBtnPath: string | null = null,
  ): void {
    const opened = (screen: QuickClickScreen) => {
      onOpen?.();
      screen.start(gold, onChest, onClose, soundBtnPath);
    };
    const failed = () => AdEvent.dispatcher.fire(AdEvent.close_quick_click);
    openLayerScreen(path, QuickClickScreen, opened, layerState.isOppoSub, failed);
  },
};
