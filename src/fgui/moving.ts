import { eases } from '../engine';
import { KitTween, Transition, UIComponent } from '../ui';
import type { BaseClass, UIComp } from './ui-comp';

const SECONDS = 0.25;

/** Mixin for screens that grow when they open and shrink when they close, or play their own transitions instead. */
export const moving = <Base extends BaseClass<UIComp>>(base: Base) =>
  class extends base {
    /** The part of the screen that grows and shrinks. */
    main: UIComponent | null = null;
    play_ani_show = true;
    /** False to close the screen at once, without shrinking or a transition. */
    play_ani_hide = true;
    /** Transitions that replace growing and shrinking, if the screen's class has these fields. */
    declare ani_show?: Transition | null;
    declare ani_hide?: Transition | null;
    // The tweens for growing and shrinking, each started at most once.
    _ani_show: KitTween | null = null;
    _ani_hide: KitTween | null = null;

    protected get scaled(): UIComponent | null {
      return this.main instanceof UIComponent ? this.main : null;
    }

    override onConstruct(): void {
      super.onConstruct();
      const { ani_show } = this;
      if (ani_show instanceof Transition) {
        if (!ani_show.playing && !ani_show.autoPlay) ani_show.play();
      } else if (this.play_ani_show && this.scaled && !this._ani_show) {
        this.refreshMain(0);
        this._ani_show = this.scaleTo(1);
      }
    }

    refreshMain(scale: number): void {
      const { scaled } = this;
      if (scaled) scaled.scaleX = scaled.scaleY = scale;
    }

    onHideComplete(): void {
      super.dispose();
    }

    /** Plays the closing transition. False if there is none or it is already playing. */
    protected playOut(): boolean {
      const { ani_hide } = this;
      if (!(ani_hide instanceof Transition) || ani_hide.playing) return false;
      ani_hide.play(() => this.onHideComplete());
      return true;
    }

    /** Starts shrinking the screen. False if there is nothing to shrink or it has already started. */
    protected shrinkOut(): boolean {
      if (!this.scaled || this._ani_hide) return false;
      this._ani_hide = this.scaleTo(0, () => this.onHideComplete());
      return true;
    }

    private scaleTo(to: 0 | 1, done?: () => void): KitTween {
      const ease = to === 1 ? eases.backOut : eases.backIn;
      const step = (scale: number) => this.refreshMain(scale);
      return new KitTween(this, { from: 1 - to, to, seconds: SECONDS, ease, step, done });
    }
  };
