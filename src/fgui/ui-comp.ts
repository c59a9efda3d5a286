import { clock, Tween } from '../engine';
import { type Controller, UIButton as KitButton, UIBar, UIComponent } from '../ui';
import { showChannelPage } from './channel-pages';

type Channels = Controller | Controller[] | null;

/** Stops all timers and tweens of a screen. */
export function stopAllOf(owner: object): void {
  clock.clearAll(owner);
  Tween.clearAll(owner);
}

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires `any[]` for the base class of a mixin.
export type BaseClass<Screen> = new (...args: any[]) => Screen;

/** Mixin for screens: shows the page for the release channel, and stops the screen's timers and tweens on `dispose`. */
const comp = <Base extends BaseClass<UIComponent>>(base: Base) =>
  class extends base {
    /**
     * Controller "ch" of the screen, with a page for each release channel. If a class sets this field to an array, it
     * is filled with all controllers of that name, even those of child components.
     */
    ch: Channels = null;

    override onConstruct(): void {
      showChannelPage(this.ch);
    }

    override dispose(_animate = true): void {
      stopAllOf(this);
      super.dispose();
    }
  };

export class UIComp extends comp(UIComponent) {}
export class UIButton extends comp(KitButton) {}
export class UIProgressBar extends comp(UIBar) {}
