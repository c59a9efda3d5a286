import * as FGUI from '../../fgui';
import { FComp } from './f-comp';

/** A screen that comes and goes in movement. Closed again while it shrinks, it goes at once. */
export class FDialog extends FGUI.moving(FComp) {
  /** What lies below darkens while the dialog grows. */
  override refreshMain(scale: number): void {
    super.refreshMain(scale);
    const cover = this.getChild('cover');
    if (cover) cover.alpha = Math.min(1, scale);
  }

  override dispose(animate = true): void {
    FGUI.stopAllOf(this);
    this.closing = true;
    // Nobody shall press what is on its way out, nor through it what lies below.
    if (this.scaled) this.scaled.touchable = false;
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (!isMoving || !(this.playOut() || this.shrinkOut())) super.dispose();
  }
}
