import { Vec3 } from '../engine';
import type { Collider } from './collider';

/** Where a cast met a collider. */
export class Hit {
  collider: Collider | null = null;
  readonly point = new Vec3(0, 0, 0);
  /** Away from the collider's surface. */
  readonly normal = new Vec3(0, 0, 0);
  /** From the start of the cast; of a sphere or a box, how far its centre came. */
  distance = 0;

  cloneTo(other: Hit): void {
    other.collider = this.collider;
    this.point.cloneTo(other.point);
    this.normal.cloneTo(other.normal);
    other.distance = this.distance;
  }
}
