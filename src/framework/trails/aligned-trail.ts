import { Vec3, Vec4 } from '../../engine';
import { type Component, type Node3D, TrailRenderer } from '../../scene3d';
import { TrailSmokeShader } from '../materials/lit/trail-shaders';

/** What a ribbon's surface faces. */
export enum TrailFacing {
  camera = 0,
  back = 1,
  up = 2,
  side = 3,
  /** Axes of the trail's own node. */
  ownUp = 4,
  ownRight = 5,
  ownForward = 6,
}

const DIRECTIONS: Partial<Record<TrailFacing, Readonly<Vec3>>> = {
  [TrailFacing.back]: Vec3.BK,
  [TrailFacing.up]: Vec3.UP,
  [TrailFacing.side]: Vec3.RI,
};
/** A point that is hardly further than it must be goes along with its node. */
const FIRM = 1e-6;

/** A ribbon that lies as it is told, and can go along with something that moves. */
export class AlignedTrail extends TrailRenderer {
  mode = TrailFacing.camera;
  /** The points stand around it. */
  target: Node3D | null = null;
  following = true;
  /** Where the last point that stays was made. */
  private readonly last = new Vec3();
  private readonly centre = new Vec4();
  private smoke: TrailSmokeShader | null = null;

  /** Only smoke can follow; other materials have no place for it. */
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

  /** Nothing is added until the node has gone far enough: the ribbon ends a little behind it. */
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
