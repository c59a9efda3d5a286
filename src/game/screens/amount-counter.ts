import type { Ease } from '../../engine';
import * as W from '../../framework';
import { KitTween, type UIComponent, type UIObject } from '../../ui';

const SECONDS = 1.1;
/** Part of that time in which the first coins are still on their way. */
const WAITING = 0.35;

const afterArrival: Ease = (t, b, c, d) => b + (c * Math.max(0, t / d - WAITING)) / (1 - WAITING);

/** An amount as the player has last seen it. It outlives the screens: the next one goes on from there. */
export class AmountCounter {
  private shown = Number.POSITIVE_INFINITY;
  private tween: KitTween | null = null;

  /** More counts up while the coins arrive, less shows at once. */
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
