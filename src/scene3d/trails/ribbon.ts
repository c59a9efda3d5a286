import { Vector3 } from 'three';
import { Vec3 } from '../../engine';
import { liveMesh } from '../render/live-mesh';
import type { Mesh } from '../render/mesh';
import type { TrailPoints } from './trail-points';

/** Colours along the trail, evenly spaced from the newest point to the oldest: red, green, blue, alpha, 0 to 1. */
export type TrailColors = readonly (readonly [number, number, number, number])[];

const along = new Vector3();
const facing = new Vector3();
const side = new Vector3();

/** Mesh of a trail: a strip with two vertices for each point, left and right of the path. */
export class Ribbon {
  readonly mesh: Mesh;
  /** Number of points that the last call of `write` was given. */
  private used = 0;

  constructor(capacity: number) {
    const indices: number[] = [];
    for (let i = 0; i < (capacity - 1) * 2; i += 2) indices.push(i, i + 1, i + 2, i + 2, i + 1, i + 3);
    this.mesh = liveMesh('trail', capacity * 2, indices);
  }

  /** Rebuilds the mesh. `shift` is the origin of the points in world space, `eye` the camera's position. */
  write(points: TrailPoints, width: number, colors: TrailColors, shift: Vector3, eye: Vector3): void {
    const { list, length } = points;
    const { min, max, positions } = this.mesh.data;
    min.fill(Infinity);
    max.fill(-Infinity);
    const last = list.length - 1;
    let passed = 0;
    for (let i = 0; i <= last; i++) {
      const { x, y, z, facing: own } = list[i];
      const before = list[i === 0 ? 0 : i - 1];
      const after = list[i === last ? last : i + 1];
      passed += Vec3.distance(before, list[i]);
      along.set(after.x - before.x, after.y - before.y, after.z - before.z);
      facing.set(own.x, own.y, own.z);
      if (facing.lengthSq() === 0) facing.set(eye.x - x - shift.x, eye.y - y - shift.y, eye.z - z - shift.z);
      side.crossVectors(along, facing).setLength(width / 2);
      this.setVertex(i * 2, x + side.x, y + side.y, z + side.z);
      this.setVertex(i * 2 + 1, x - side.x, y - side.y, z - side.z);
      this.paintPair(i, 1 - passed / length, colors);
    }
    // Moves the unused vertices to the last point, so that their triangles are invisible.
    for (let i = last + 1; i < Math.max(this.used, last + 2) && i * 6 < positions.length; i++) {
      positions.copyWithin(i * 6, last * 6, last * 6 + 3);
      positions.copyWithin(i * 6 + 3, last * 6, last * 6 + 3);
    }
    this.used = last + 1;
    for (let k = 0; k < 3; k++) {
      min[k] += shift.getComponent(k);
      max[k] += shift.getComponent(k);
    }
    this.mesh.changed();
  }

  private setVertex(vertex: number, x: number, y: number, z: number): void {
    const { min, max, positions } = this.mesh.data;
    positions[vertex * 3] = x;
    positions[vertex * 3 + 1] = y;
    positions[vertex * 3 + 2] = z;
    for (let k = 0; k < 3; k++) {
      const value = positions[vertex * 3 + k];
      if (value < min[k]) min[k] = value;
      if (value > max[k]) max[k] = value;
    }
  }

  /** Sets texture coordinates and colour of a point's vertices. `share` is 0 at the newest point, 1 at the oldest. */
  private paintPair(pair: number, share: number, colors: TrailColors): void {
    const { uvs, colors: bytes } = this.mesh.data;
    uvs![pair * 4] = uvs![pair * 4 + 2] = share;
    uvs![pair * 4 + 3] = 1;
    const place = share * (colors.length - 1);
    const from = colors[Math.floor(place)];
    const to = colors[Math.ceil(place)];
    for (let k = 0; k < 4; k++) {
      const value = (from[k] + (to[k] - from[k]) * (place % 1)) * 255;
      bytes![pair * 8 + k] = bytes![pair * 8 + 4 + k] = value;
    }
  }
}
