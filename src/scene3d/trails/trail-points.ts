import { Vec3 } from '../../engine';

/** A position that the trail's node has passed. */
class TrailPoint {
  x = 0;
  y = 0;
  z = 0;
  /** Direction that the ribbon faces here; 0, 0, 0 means towards the camera. */
  readonly facing = { x: 0, y: 0, z: 0 };
  /** Seconds since the node was here. */
  age = 0;
  /** If false, the next point replaces this one. */
  stays = false;
}

/** Points of a trail, from the oldest to the newest. When `capacity` is reached, the oldest one is removed. */
export class TrailPoints {
  readonly list: TrailPoint[] = [];
  private readonly spare: TrailPoint[] = [];

  constructor(private readonly capacity: number) {}

  get newest(): TrailPoint | null {
    return this.list[this.list.length - 1] ?? null;
  }

  /** Newest point that won't be replaced by the next one. */
  get lastFixed(): TrailPoint | null {
    const { list, newest } = this;
    return newest?.stays ? newest : (list[list.length - 2] ?? null);
  }

  /** Length of the path through all points. */
  get length(): number {
    const { list } = this;
    let length = 0;
    for (let i = 1; i < list.length; i++) length += Vec3.distance(list[i - 1], list[i]);
    return length;
  }

  put(place: { x: number; y: number; z: number }, stays: boolean): TrailPoint {
    let point = this.newest;
    if (!point || point.stays) {
      if (this.list.length === this.capacity) this.dropOldest();
      point = this.spare.pop() ?? new TrailPoint();
      this.list.push(point);
    }
    point.x = place.x;
    point.y = place.y;
    point.z = place.z;
    point.facing.x = point.facing.y = point.facing.z = 0;
    point.age = 0;
    point.stays = stays;
    return point;
  }

  grow(seconds: number, life: number): void {
    for (const point of this.list) point.age += seconds;
    while (this.list.length > 0 && this.list[0].age >= life) this.dropOldest();
  }

  clear(): void {
    while (this.list.length > 0) this.dropOldest();
  }

  private dropOldest(): void {
    this.spare.push(this.list.shift()!);
  }
}
