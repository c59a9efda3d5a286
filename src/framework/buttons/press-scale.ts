import { NodeScript } from '../../display';
import { clock, eases } from '../../engine';
import { NumberMath } from '../numbers/number-math';

const PRESSED = 0.92;
/** Growing back takes this many times as long as shrinking. */
const SLOWER = 5;

/** Shrinks a button while it is pressed and lets it spring back on release. */
export class BtnPressScale extends NodeScript {
  pressed = false;
  /** Progress of the shrinking: 0 full size, 1 fully pressed. */
  progress = 0;
  /** Duration of the shrinking in ms. */
  pressTime = 60;

  override onAwake(): void {
    this.owner.on('down', this, this.press);
    this.owner.on('up', this, this.release);
    this.owner.on('out', this, this.release);
  }
  override onDestroy(): void {
    clock.clearAll(this);
    this.owner.offOwner(this);
  }

  private press(): void {
    this.pressed = true;
    clock.everyFrame(this, this.move);
  }
  private release(): void {
    this.pressed = false;
  }

  private move(): void {
    const step = clock.delta / this.pressTime;
    this.progress = this.pressed
      ? Math.min(this.progress + step, 1)
      : Math.max(this.progress - step / SLOWER, 0);
    const scale = this.pressed
      ? NumberMath.Lerp(1, PRESSED, this.progress)
      : NumberMath.Lerp(PRESSED, 1, 1 - this.progress, eases.elasticOut);
    this.owner.scaleX = this.owner.scaleY = scale;
    if (!this.pressed && this.progress === 0) clock.clear(this, this.move);
  }
}
