import { eases } from '../../engine';
import { KitTween, Transition, UIComponent } from '../../ui';
import { FComp, stopAllOf } from './f-comp';

const SECONDS = 0.25;

/** A screen that grows when it opens and shrinks before it goes, or plays its own transitions for both. */
export class FDialog extends FComp {
  /** What grows and shrinks; without it the dialog comes and goes at once. */
  main: UIComponent | null = null;
  play_ani_show = true;
  /** Off: it goes at once, also when it has a transition for that. */
  play_ani_hide = true;
  ani_show: Transition | null = null;
  ani_hide: Transition | null = null;
  // The running tweens.
  _ani_show: KitTween | null = null;
  _ani_hide: KitTween | null = null;

  override onConstruct(): void {
    super.onConstruct();
    const { ani_show, main } = this;
    if (ani_show instanceof Transition) {
      if (!ani_show.playing && !ani_show.autoPlay) ani_show.play();
    } else if (this.play_ani_show && main instanceof UIComponent && !this._ani_show) {
      this.refreshMain(0);
      this._ani_show = this.scaleMain(0, 1);
    }
  }

  /** Called again while it shrinks, it goes at once. */
  override dispose(animate = true): void {
    this.closing = true;
    stopAllOf(this);
    // Nobody shall press what is on its way out.
    this.touchable = false;
    if (animate && this.play_ani_hide && !this.disposed) {
      const { ani_hide } = this;
      if (ani_hide instanceof Transition && !ani_hide.playing) {
        ani_hide.play(() => this.onHideComplete());
        return;
      }
      if (this.main instanceof UIComponent && !this._ani_hide) {
        this._ani_hide = this.scaleMain(1, 0, () => this.onHideComplete());
        return;
      }
    }
    super.dispose();
  }

  refreshMain(scale: number): void {
    if (!this.main) return;
    this.main.scaleX = scale;
    this.main.scaleY = scale;
  }

  onHideComplete(): void {
    super.dispose();
  }

  private scaleMain(from: number, to: number, done?: () => void): KitTween {
    const ease = to > from ? eases.backOut : eases.backIn;
    const step = (scale: number) => this.refreshMain(scale);
    return new KitTween(this, { from, to, seconds: SECONDS, ease, step, done });
  }
}
