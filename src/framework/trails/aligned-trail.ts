import { Vec3, Vec4 } from '../../engine';
import { type Component, type Node3D, TrailRenderer } from '../../scene3d';
import { TrailSmokeShader } from '../materials/lit/trail-shaders';

/** Direction that the surface of a trail faces. */
export enum TrailFacing {
  camera = 0,
  back = 1,
  up = 2,
  side = 3,
  /** Axes of the trail's own node. `back`, `up` and `side` are fixed directions in the scene. */
  ownUp = 4,
  ownRight = 5,
  ownForward = 6,
}

const DIRECTIONS: Partial<Record<TrailFacing, Readonly<Vec3>>> = {
  [TrailFacing.back]: Vec3.BK,
  [TrailFacing.up]: Vec3.UP,
  [TrailFacing.side]: Vec3.RI,
};
/**
 * A new point stays in the trail if it is this much farther than `minVertexDistance` from the last point that stayed.
 * Otherwise the next point replaces it.
 */
const FIRM = 1e-6;

/** A trail whose surface can face a fixed direction, and which can move along with a target. */
export class AlignedTrail extends TrailRenderer {
  mode = TrailFacing.camera;
  /** Node that the trail moves along with. The trail's points are relative to this node. */
  target: Node3D | null = null;
  following = true;
  /** Position of the last point that the next one doesn't replace. */
  private readonly last = new Vec3();
  private readonly centre = new Vec4();
  private smoke: TrailSmokeShader | null = null;

  /**
   * Makes the trail move along with a target. Only works with the smoke material, whose shader adds the target's
   * position to the trail's points.
   */
  goWith(target: Node3D | null): void {
    const { material } = this;
    if (!(material instanceof TrailSmokeShader)) return;
    this.clear();
    this.smoke = material;
    this.target = target;
    this.centre.setValue(0, 0, 0, 0);
    if (!target) material.setDefine('LOCAL', false);
  }

  override _cloneTo(other: Component): void {
    super._cloneTo(other as TrailRenderer);
    (other as AlignedTrail).mode = this.mode;
  }
  override onDestroy(): void {
    this.target = null;
  }

  override advance(seconds: number): void {
    const { target } = this;
    if (target?.parent && !target.destroyed && this.following) {
      target.transform.position.cloneTo(this.centre);
      this.smoke?.setVector('tag_pos', this.centre);
    }
    super.advance(seconds);
  }

  /** Adds a point only after the node has moved far enough, so the trail ends a little behind the node. */
  protected override testDistance(place: Vec3): void {
    const way = Vec3.distance(place, this.last);
    if (this.points.list.length === 0) this.addPoint(place, true);
    else if (way >= this.minVertexDistance) this.addPoint(place, way >= this.minVertexDistance + FIRM);
  }

  protected override addPoint(place: Vec3, stays: boolean): void {
    Vec3.subtract(place, this.centre, around);
    const { facing } = this.points.put(around, stays);
    const { transform } = this.owner;
    if (this.mode === TrailFacing.ownUp) transform.getUp(axis).cloneTo(facing);
    else if (this.mode === TrailFacing.ownRight) transform.getRight(axis).cloneTo(facing);
    else if (this.mode === TrailFacing.ownForward) transform.getForward(axis).cloneTo(facing);
    else DIRECTIONS[this.mode]?.cloneTo(facing);
    if (stays) place.cloneTo(this.last);
  }
}

const around = new Vec3();
const axis = new Vec3();
