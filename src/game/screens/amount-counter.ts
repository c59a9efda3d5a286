import type { Ease } from '../../engine';
import * as W from '../../framework';
import { KitTween, type UIComponent, type UIObject } from '../../ui';

const SECONDS = 1.1;
/** Fraction of the animation that passes before the first coins arrive and the number begins to rise. */
const WAITING = 0.35;

const afterArrival: Ease = (t, b, c, d) => b + (c * Math.max(0, t / d - WAITING)) / (1 - WAITING);

/** Shows an amount of gold or diamonds. Remembers the last value shown, so that the next screen counts on from it. */
export class AmountCounter {
  private shown = Number.POSITIVE_INFINITY;
  private tween: KitTween | null = null;

  /** Counts up to a larger amount while the coins arrive; shows a smaller one at once. */
  show(banner: UIComponent, label: UIObject, amount: number): void {
    const step = (value: number) => {
      this.shown = value;
      label.text = W.Str.toGold(Math.round(value));
    };
    this.tween?.stop();
    this.tween = null;
    step(Math.min(this.shown, amount));
    if (this.shown === amount) return;
    const options = { from: this.shown, to: amount, seconds: SECONDS, ease: afterArrival, step };
    this.tween = new KitTween(banner, options);
  }
}
