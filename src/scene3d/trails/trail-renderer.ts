import { Vector3 } from 'three';
import { Vec3 } from '../../engine';
import { MeshRenderer } from '../render/components/mesh-renderer';
import type { DrawList } from '../render/draw-list';
import type { Animated } from '../tree/scene';
import type { Transform } from '../tree/transform';
import { Ribbon, type TrailColors } from './ribbon';
import { TrailPoints } from './trail-points';

const CAPACITY = 200;
const shift = new Vector3();

/** Draws a ribbon along the path of its node, starting anew when the node is activated again. */
export class TrailRenderer extends MeshRenderer implements Animated {
  /** Seconds until a point disappears. */
  time = 5;
  /** Minimum distance between neighbouring points, except for the newest, which follows the node. */
  minVertexDistance = 0.1;
  width = 1;
  colors: TrailColors = [
    [1, 1, 1, 1],
    [1, 1, 1, 0],
  ];

  protected readonly points = new TrailPoints(CAPACITY);
  private readonly ribbon = new Ribbon(CAPACITY);

  constructor() {
    super();
    this.mesh = this.ribbon.mesh;
  }

  clear(): void {
    this.points.clear();
  }

  override onEnable(): void {
    this.clear();
    super.onEnable();
    this.owner.scene?.animators.add(this);
  }

  override _cloneTo(other: TrailRenderer): void {
    const { time, minVertexDistance, width, colors } = this;
    Object.assign(other, { time, minVertexDistance, width, colors });
    other.sharedMaterials = this.slots.shared();
  }

  advance(seconds: number): void {
    this.points.grow(seconds, this.time);
    this.testDistance(this.owner.transform.position);
  }

  override collect(list: DrawList): void {
    const { points, slots } = this;
    if (slots.list.length === 0 || points.length === 0) return;
    const local = slots.list[0].hasDefine('LOCAL') ? slots.list[0].values.getVector('tag_pos') : null;
    shift.set(local?.x ?? 0, local?.y ?? 0, local?.z ?? 0);
    this.ribbon.write(points, this.width, this.colors, shift, list.view.place);
    super.collect(list);
  }

  /** The newest point follows the node until it is far enough from the point before it. Then a new point is added. */
  protected testDistance(place: Vec3): void {
    const last = this.points.lastFixed;
    const stays = !last || Vec3.distanceSquared(place, last) >= this.minVertexDistance ** 2;
    this.addPoint(place, stays);
  }

  /** Adds a point. If `stays` is false, the next point replaces it. */
  protected addPoint(place: Vec3, stays: boolean): void {
    this.points.put(place, stays);
  }

  protected override get frame(): Transform {
    return this.runsIn!.transform;
  }
}
