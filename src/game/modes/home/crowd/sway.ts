import * as W from '../../../../framework';

/** Part of a change of speed that is taken over in a second, and the highest speed that shows. */
const SOFTNESS = 12;
const MOST = 14;

/** How fast a crowd goes sideways, softened: its members lean into it. */
export class Sway {
  /** Units a second along x. */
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
