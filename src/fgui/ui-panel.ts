import { type KitTween, Transition, UIComponent } from '../ui';
import { type MovingPanel, moveIn, playOut, shrinkOut } from './panel-motion';
import { stopAllOf, UIComp } from './ui-comp';

/** Once it is on its way out, closing it again changes nothing. */
export class UIPanel extends UIComp implements MovingPanel {
  /** What grows and shrinks. */
  main: UIComponent | null = null;
  play_ani_show = true;
  play_ani_hide = true;
  ani_show: Transition | null = null;
  ani_hide: Transition | null = null;
  _ani_show: KitTween | null = null;
  _ani_hide: KitTween | null = null;

  protected get scaled(): UIComponent | null {
    return this.main instanceof UIComponent ? this.main : null;
  }

  override onConstruct(): void {
    super.onConstruct();
    moveIn(this, this.scaled !== null);
  }

  override dispose(animate = true): void {
    stopAllOf(this);
    const isMoving = animate && this.play_ani_hide && !this.disposed;
    if (isMoving && this.ani_hide instanceof Transition) playOut(this);
    else if (isMoving && this.scaled) shrinkOut(this);
    else super.dispose();
  }

  refreshMain(scale: number): void {
    const { scaled } = this;
    if (scaled) scaled.scaleX = scaled.scaleY = scale;
  }

  onHideComplete(): void {
    super.dispose();
  }
}

/** Grows and shrinks as a whole. */
export class Window extends UIPanel {
  protected override get scaled(): UIComponent {
    return this;
  }
}
