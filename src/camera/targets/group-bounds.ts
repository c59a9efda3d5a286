import type { Xyz } from '../../engine';
import * as W from '../../framework';

const min = new W.Vec3();
const max = new W.Vec3();
const way = new W.Vec3();

export class Sphere {
  readonly center = new W.Vec3();
  radius = 0;

  cloneTo(out: Sphere): void {
    this.center.cloneTo(out.center);
    out.radius = this.radius;
  }

  /** Becomes the smallest sphere round both. */
  Encapsulate(other: Sphere): void {
    const distance = W.Vec3.distance(this.center, other.center);
    if (distance + other.radius <= this.radius) return;
    if (distance + this.radius <= other.radius) {
      other.cloneTo(this);
      return;
    }
    const radius = (this.radius + distance + other.radius) / 2;
    W.Vec3.subtract(other.center, this.center, way);
    W.Vec3.scale(way, (radius - this.radius) / distance, way);
    W.Vec3.add(this.center, way, this.center);
    this.radius = radius;
  }
}

/** A box along the axes. */
export class Box {
  readonly center = new W.Vec3();
  /** Half of its size. */
  readonly extent = new W.Vec3();

  gMin(out: W.Vec3): void {
    W.Vec3.subtract(this.center, this.extent, out);
  }
  gMax(out: W.Vec3): void {
    W.Vec3.add(this.center, this.extent, out);
  }

  SetBoxMinMax(from: Xyz, to: Xyz): void {
    W.Vec3.subtract(to, from, this.extent);
    W.Vec3.scale(this.extent, 0.5, this.extent);
    W.Vec3.add(from, this.extent, this.center);
  }

  setPoint(point: Xyz): void {
    this.SetBoxMinMax(point, point);
  }

  /** Takes in a cube round the point; `reach` is half of its side. */
  Encapsulate(point: Xyz, reach: number): void {
    this.gMin(min);
    this.gMax(max);
    min.setValue(
      Math.min(min.x, point.x - reach),
      Math.min(min.y, point.y - reach),
      Math.min(min.z, point.z - reach),
    );
    max.setValue(
      Math.max(max.x, point.x + reach),
      Math.max(max.y, point.y + reach),
      Math.max(max.z, point.z + reach),
    );
    this.SetBoxMinMax(min, max);
  }
}
