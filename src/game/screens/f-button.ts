import * as FGUI from '../../fgui';
import { type Controller, UIButton } from '../../ui';
import { stopAllOf } from './f-comp';

/** A button that behaves like `FComp`. */
export class FButton extends UIButton {
  ch: Controller | Controller[] | null = null;

  override onConstruct(): void {
    FGUI.showChannelPage(this.ch);
  }

  override dispose(): void {
    stopAllOf(this);
    super.dispose();
  }
}
