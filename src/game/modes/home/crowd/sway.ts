import * as W from '../../../../framework';

/** How fast the smoothed speed follows the real one: fraction of the difference per second. */
const SOFTNESS = 12;
/** Highest sideways speed that counts, in units per second. */
const MOST = 14;

/** Smoothed sideways speed of a crowd; its members lean according to it. */
export class Sway {
  /** Units per second along x. */
  speed = 0;
  private x = 0;

  update(x: number, seconds: number): void {
    const now = seconds > 0 ? (x - this.x) / seconds : 0;
    this.x = x;
    const wanted = W.Mathf.Clamp(now, -MOST, MOST);
    this.speed += (wanted - this.speed) * Math.min(1, SOFTNESS * seconds);
    if (Math.abs(this.speed) < 0.05) this.speed = 0;
  }
}
