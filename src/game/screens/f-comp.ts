import { clock, Tween } from '../../engine';
import * as FGUI from '../../fgui';
import { type Controller, UIComponent } from '../../ui';

/** Ends everything that a screen has scheduled. */
export function stopAllOf(owner: object): void {
  clock.clearAll(owner);
  Tween.clearAll(owner);
}

/** A screen or a part of one: shows the page of the release channel, and nothing that it started outlives it. */
export class FComp extends UIComponent {
  /** A list collects the controllers of that name, its parts' ones too. */
  ch: Controller | Controller[] | null = null;

  /** It has been closed, though it may still be on its way out. */
  closing = false;

  override onConstruct(): void {
    FGUI.showChannelPage(this.ch);
  }

  override dispose(_animate = true): void {
    this.closing = true;
    stopAllOf(this);
    super.dispose();
  }
}
