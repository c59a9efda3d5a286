import { stage } from '../display';
import { eases } from '../engine';
import { KitTween } from './kit-tween';
import { UIComponent } from './ui-component';

/** Scale of a pressed button. */
const PRESSED = 0.92;
const PRESS_SECONDS = 0.05;
const RELEASE_SECONDS = 0.22;

/**
 * A button, which shrinks while it is pressed; its controller "button", if any, then shows page 1. Fires "click" when
 * the finger lifts on the button.
 */
export class UIButton extends UIComponent {
  private held = false;
  private tween: KitTween | null = null;

  constructor() {
    super();
    this.kitFields = Object.keys(this).length;
    this.pivotX = this.pivotY = 0.5;
    this.on('down', this, this.press);
    this.on('over', this, () => this.show(this.held));
    this.on('out', this, () => this.show(false));
  }

  override dispose(): void {
    stage.offOwner(this);
    super.dispose();
  }

  private press(): void {
    this.held = true;
    stage.on('up', this, this.letGo);
    this.show(true);
  }

  private letGo(): void {
    this.held = false;
    stage.offOwner(this);
    this.show(false);
  }

  private show(pressed: boolean): void {
    const to = pressed ? PRESSED : 1;
    const look = this.getController('button');
    if (look) look.index = pressed ? 1 : 0;
    this.tween?.stop();
    if (this.squeeze === to) return;
    this.tween = new KitTween(this, {
      from: this.squeeze,
      to,
      seconds: pressed ? PRESS_SECONDS : RELEASE_SECONDS,
      ease: pressed ? eases.quadOut : eases.backOut,
      step: (value) => {
        this.squeeze = value;
      },
    });
  }
}
