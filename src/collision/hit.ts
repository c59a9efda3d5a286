import { Vec3 } from '../engine';
import type { Collider } from './collider';

/** Result of a cast that hit a collider. */
export class Hit {
  collider: Collider | null = null;
  readonly point = new Vec3(0, 0, 0);
  /** Unit vector that points away from the collider's surface. */
  readonly normal = new Vec3(0, 0, 0);
  /** Distance from the start of the cast to the hit; for a sphere or a box, to its centre at that moment. */
  distance = 0;

  cloneTo(other: Hit): void {
    other.collider = this.collider;
    this.point.cloneTo(other.point);
    this.normal.cloneTo(other.normal);
    other.distance = this.distance;
  }
}
