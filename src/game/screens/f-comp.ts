import * as FGUI from '../../fgui';

/** Base of the game's screens and of their parts. */
export class FComp extends FGUI.UIComp {
  /** True as soon as the component is closed, even while its closing animation still plays. */
  closing = false;

  override dispose(animate = true): void {
    this.closing = true;
    super.dispose(animate);
  }
}
