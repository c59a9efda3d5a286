import { clock, Tween } from '../engine';
import { type Controller, UIButton as KitButton, UIBar, UIComponent } from '../ui';
import { showChannelPage } from './channel-pages';

type Channels = Controller | Controller[] | null;

/** Ends everything that a screen has scheduled. */
export function stopAllOf(owner: object): void {
  clock.clearAll(owner);
  Tween.clearAll(owner);
}

// biome-ignore lint/suspicious/noExplicitAny: the only form that the language takes for a base that is passed in.
export type BaseClass<Screen> = new (...args: any[]) => Screen;

/** Shows the page of the release channel, and nothing that it started outlives it. */
const comp = <Base extends BaseClass<UIComponent>>(base: Base) =>
  class extends base {
    /** A list collects the controllers of that name, its parts' ones too. */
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
