import * as FGUI from '../../fgui';

/** Base of the game's screens and of their parts. */
export class FComp extends FGUI.UIComp {
  /** It has been closed, though it may still be on its way out. */
  closing = false;

  override dispose(animate = true): void {
    this.closing = true;
    super.dispose(animate);
  }
}
