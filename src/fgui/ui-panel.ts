import { Transition, type UIComponent } from '../ui';
import { moving } from './moving';
import { stopAllOf, UIComp } from './ui-comp';

/** Once it is on its way out, closing it again changes nothing. */
export class UIPanel extends moving(UIComp) {
  override dispose(animate = true): void {
    stopAllOf(this);
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (isMoving && this.ani_hide instanceof Transition) this.playOut();
    else if (isMoving && this.scaled) this.shrinkOut();
    else super.dispose();
  }
}

/** Grows and shrinks as a whole. */
export class Window extends UIPanel {
  protected override get scaled(): UIComponent {
    return this;
  }
}
