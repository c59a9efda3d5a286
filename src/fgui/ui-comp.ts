import { clock, Tween } from '../engine';
import { type Controller, UIButton as KitButton, UIBar, UIComponent } from '../ui';
import { showChannelPage } from './channel-pages';

type Channels = Controller | Controller[] | null;

/** Ends everything that a screen has scheduled. */
export function stopAllOf(owner: object): void {
  clock.clearAll(owner);
  Tween.clearAll(owner);
}

/** Shows the page of the release channel, and nothing that it started outlives it. */
export class UIComp extends UIComponent {
  /** A list collects the controllers of that name, its parts' ones too. */
  ch: Channels = null;

  override onConstruct(): void {
    showChannelPage(this.ch);
  }

  override dispose(_animate = true): void {
    stopAllOf(this);
    super.dispose();
  }
}

export class UIButton extends KitButton {
  ch: Channels = null;

  override onConstruct(): void {
    showChannelPage(this.ch);
  }

  override dispose(): void {
    stopAllOf(this);
    super.dispose();
  }
}

export class UIProgressBar extends UIBar {
  ch: Channels = null;

  override onConstruct(): void {
    showChannelPage(this.ch);
  }

  override dispose(): void {
    stopAllOf(this);
    super.dispose();
  }
}
