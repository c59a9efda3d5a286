import * as FGUI from '../../fgui';
import { FComp } from './f-comp';

/** Screen with an opening and a closing animation. Closing it again while it shrinks removes it at once. */
export class FDialog extends FGUI.moving(FComp) {
  /** Fades in the dark cover over the screens below while the dialog grows. */
  override refreshMain(scale: number): void {
    super.refreshMain(scale);
    const cover = this.getChild('cover');
    if (cover) cover.alpha = Math.min(1, scale);
  }

  override dispose(animate = true): void {
    FGUI.stopAllOf(this);
    this.closing = true;
    // During the closing animation the dialog can't be pressed, but it still blocks the screens below.
    if (this.scaled) this.scaled.touchable = false;
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (!isMoving || !(this.playOut() || this.shrinkOut())) super.dispose();
  }
}
