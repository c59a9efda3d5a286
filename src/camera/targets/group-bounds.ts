import type { Xyz } from '../../engine';
import * as W from '../../framework';

const min = new W.Vec3();
const max = new W.Vec3();
const way = new W.Vec3();
const corner = new W.Vec3();

export class Sphere {
  readonly center = new W.Vec3();
  radius = 0;

  cloneTo(out: Sphere): void {
    this.center.cloneTo(out.center);
    out.radius = this.radius;
  }

  /** Grows this sphere, as little as possible, until it contains `other`. */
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

/** Axis-aligned box. */
export class Box {
  readonly center = new W.Vec3();
  /** Half the size. */
  readonly extent = new W.Vec3();

  gMin(out: W.Vec3): void {
    W.Vec3.subtract(this.center, this.extent, out);
  }
  gMax(out: W.Vec3): void {
    W.Vec3.add(this.center, this.extent, out);
  }

  /** Turns the box into a cube centred on the point; `reach` is half the length of an edge. */
  setCube(point: Xyz, reach = 0): void {
    this.center.setValue(point.x, point.y, point.z);
    this.extent.setValue(reach, reach, reach);
  }
}

export function setBoxMinMax(box: Box, from: Xyz, to: Xyz): void {
  W.Vec3.subtract(to, from, box.extent);
  W.Vec3.scale(box.extent, 0.5, box.extent);
  W.Vec3.add(from, box.extent, box.center);
}

/** Grows the box until it contains the point. */
export function encapsulatePoint(box: Box, { x, y, z }: Xyz): void {
  box.gMin(min);
  box.gMax(max);
  min.setValue(Math.min(min.x, x), Math.min(min.y, y), Math.min(min.z, z));
  max.setValue(Math.max(max.x, x), Math.max(max.y, y), Math.max(max.z, z));
  setBoxMinMax(box, min, max);
}

/** Grows the box until it contains the other one. */
export function encapsulateBox(box: Box, other: Box): void {
  other.gMin(corner);
  encapsulatePoint(box, corner);
  other.gMax(corner);
  encapsulatePoint(box, corner);
}
