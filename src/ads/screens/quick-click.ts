import { clock, type Ease, eases } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { KitTween, Transition, UIBar, UIButton, type UIComponent, UIDigits, UIText } from '../../ui';
import { AdEvent } from '../flows/events';
import { showVideoAd } from '../flows/rewarded-video';
import { layerState, switches } from '../settings/layer-state';
import { fitMain, openLayerScreen, playClick, requirePart } from './layer-screen';

type Callback = (() => void) | null;

/** Drawing order, above the game's own screens. */
const ORDER = 99;
/** Progress at which the chest opens, and progress per tap. */
const FULL = 100;
const STEP = 10;
/** Progress that the bar loses per millisecond. A frame counts for at most `LONGEST_FRAME` ms. */
const LOSS = 0.04;
const LONGEST_FRAME = 16.6;
/** Duration of the screen's opening and closing animations. */
const MOVE_SECONDS = 0.25;
/** Milliseconds for which the open chest stays visible. */
const STAY = 2000;
/** Value of `quick_click_ui_type` for a chest that may play a video before it is open. */
const VIDEO_TYPE = 1;

/** Screen with a chest that opens by fast tapping. */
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
      // If a video was requested, the chest opens after the video.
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
  /** Milliseconds until the screen closes by itself if `quick_click_ui_type` is above 1. */
  QuickClickTimeTotal: 60_000,
  /** Milliseconds after a tap in which further taps are ignored. */
  QuickClickDelay: 10,
  // Unused settings for adverts placed under the player's finger.
  QuickClickRate: 4,
  QuickClickGridWidth: 65,
  QuickClickGridHeight: 80,
  QuickClickBannerHeight: 115,

  /** Opens the chest screen between games. When it closes or can't open, `close_quick_click` lets the game go on. */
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
