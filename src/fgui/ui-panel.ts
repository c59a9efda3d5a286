import { Transition, type UIComponent } from '../ui';
import { moving } from './moving';
import { stopAllOf, UIComp } from './ui-comp';

/** Screen that is animated when it opens and closes. Closing it again during the animation has no effect. */
export class UIPanel extends moving(UIComp) {
  override dispose(animate = true): void {
    stopAllOf(this);
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (isMoving && this.ani_hide instanceof Transition) this.playOut();
    else if (isMoving && this.scaled) this.shrinkOut();
    else super.dispose();
  }
}

/** Screen that grows and shrinks as a whole, not only in its `main` part. */
export class Window extends UIPanel {
  protected override get scaled(): UIComponent {
    return this;
  }
}
