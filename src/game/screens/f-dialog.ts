import * as FGUI from '../../fgui';
import { type KitTween, type Transition, UIComponent } from '../../ui';
import { FComp } from './f-comp';

/** A screen that comes and goes in movement. Closed again while it shrinks, it goes at once. */
export class FDialog extends FComp implements FGUI.MovingPanel {
  /** What grows and shrinks; without it the dialog comes and goes at once. */
  main: UIComponent | null = null;
  play_ani_show = true;
  play_ani_hide = true;
  ani_show: Transition | null = null;
  ani_hide: Transition | null = null;
  _ani_show: KitTween | null = null;
  _ani_hide: KitTween | null = null;

  override onConstruct(): void {
    super.onConstruct();
    FGUI.moveIn(this, this.main instanceof UIComponent);
  }

  override dispose(animate = true): void {
    FGUI.stopAllOf(this);
    this.closing = true;
    // Nobody shall press what is on its way out.
    this.touchable = false;
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (isMoving && (FGUI.playOut(this) || (this.main instanceof UIComponent && FGUI.shrinkOut(this))))
      return;
    super.dispose();
  }

  refreshMain(scale: number): void {
    if (this.main) this.main.scaleX = this.main.scaleY = scale;
  }

  onHideComplete(): void {
    super.dispose();
  }
}
