import { NodeScript } from '../../display';
import { clock, eases } from '../../engine';
import { NumberMath } from '../numbers/number-math';

const PRESSED = 0.92;
/** The way back takes so many times as long. */
const SLOWER = 5;

/** Lets a button give way under the finger and spring back. */
export class BtnPressScale extends NodeScript {
  pressed = false;
  /** How far it has given way, 0 to 1. */
  progress = 0;
  /** Milliseconds until it has given way. */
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
