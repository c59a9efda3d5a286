import { Matrix4, Quat, Vec3 } from '../../engine';
import { applyMatrix, scaleAlong } from './affine';
import type { Node3D } from './node';
import { TransformAxes } from './transform-axes';
import { TurnAngles } from './turn-angles';

/**
 * Position, rotation and scale of a node. World values are only computed when they are read.
 *
 * Getters return the stored object. After changing it, assign it back: this marks the transform as changed.
 */
export class Transform extends TransformAxes {
  private readonly place = new Vec3(0, 0, 0);
  private readonly turn = new Quat();
  private readonly size = new Vec3(1, 1, 1);

  // Created on first use, as most nodes never need them.
  private world?: Matrix4;
  private worldPlace?: Vec3;
  private worldTurn?: Quat;
  private worldSize?: Vec3;
  private angles?: TurnAngles;
  private worldAngles?: TurnAngles;

  /** True if the world matrix is outdated, and with it those of all descendants. */
  private stale = true;
  private changes = 0;

  constructor(readonly owner: Node3D) {
    super();
  }

  get localPosition(): Vec3 {
    return this.place;
  }
  set localPosition(value: Vec3) {
    this.place.setValue(value.x, value.y, value.z);
    this.touch();
  }
  get localRotation(): Quat {
    return this.turn;
  }
  set localRotation(value: Quat) {
    this.turn.setValue(value.x, value.y, value.z, value.w);
    this.touch();
  }
  get localScale(): Vec3 {
    return this.size;
  }
  set localScale(value: Vec3) {
    this.size.setValue(value.x, value.y, value.z);
    this.touch();
  }
  /** Angles in degrees, applied in the order y, x, z. Reading returns them as they were set: 400 stays 400. */
  get localRotationEuler(): Vec3 {
    this.angles ??= new TurnAngles();
    return this.angles.read(this.turn);
  }
  set localRotationEuler(value: Vec3) {
    this.angles ??= new TurnAngles();
    this.localRotation = this.angles.write(value);
  }

  get position(): Vec3 {
    this.worldPlace ??= new Vec3(0, 0, 0);
    this.worldPlace.fromArray(this.worldMatrix.elements, 12);
    return this.worldPlace;
  }
  set position(value: Vec3) {
    const parent = this.owner.parent;
    if (parent) {
      Matrix4.invert(parent.transform.worldMatrix, matrix);
      applyMatrix(matrix, value, this.place);
      this.touch();
    } else this.localPosition = value;
  }
  get rotation(): Quat {
    this.worldTurn ??= new Quat();
    const parent = this.owner.parent;
    if (parent) Quat.multiply(parent.transform.rotation, this.turn, this.worldTurn);
    else this.turn.cloneTo(this.worldTurn);
    return this.worldTurn;
  }
  set rotation(value: Quat) {
    const parent = this.owner.parent;
    if (parent) {
      Quat.invert(parent.transform.rotation, inverse);
      Quat.multiply(inverse, value, this.turn);
      this.touch();
    } else this.localRotation = value;
  }
  get rotationEuler(): Vec3 {
    this.worldAngles ??= new TurnAngles();
    return this.worldAngles.read(this.rotation);
  }
  set rotationEuler(value: Vec3) {
    this.worldAngles ??= new TurnAngles();
    this.rotation = this.worldAngles.write(value);
  }
  get scale(): Vec3 {
    this.worldSize ??= new Vec3(1, 1, 1);
    scaleAlong(this.worldMatrix, this.rotation, this.worldSize);
    return this.worldSize;
  }
  set scale(value: Vec3) {
    const { x, y, z } = value;
    this.localScale = Vec3.ONE;
    const parents = this.scale;
    this.size.setValue(x / (parents.x || 1), y / (parents.y || 1), z / (parents.z || 1));
    this.touch();
  }

  get worldMatrix(): Matrix4 {
    this.world ??= new Matrix4();
    if (this.stale) {
      Matrix4.compose(this.place, this.turn, this.size, this.world);
      const parent = this.owner.parent;
      if (parent) Matrix4.multiply(parent.transform.worldMatrix, this.world, this.world);
      this.stale = false;
    }
    return this.world;
  }
  /** Number that changes with the world matrix. Updates an outdated matrix, as changes are only counted after that. */
  get version(): number {
    if (this.stale) this.worldMatrix;
    return this.changes;
  }

  /** Writes the view direction, the node's -z axis in world space, to `out`. */
  getForward(out: Vec3): Vec3 {
    return this.axis(0, 0, -1, out);
  }
  getUp(out: Vec3): Vec3 {
    return this.axis(0, 1, 0, out);
  }
  getRight(out: Vec3): Vec3 {
    return this.axis(1, 0, 0, out);
  }

  /** Rotates the node so that its -z axis points at the target. */
  lookAt(target: Vec3, up: Vec3): void {
    if (Vec3.distanceSquared(this.position, target) === 0) return;
    Quat.lookAt(this.position, target, up, turn);
    Quat.invert(turn, turn);
    this.rotation = turn;
  }
  /** Rotates the node about an axis given in its own local space. */
  rotateLocal(axis: Vec3, radians: number): void {
    Quat.createFromAxisAngle(axis, radians, turn);
    Quat.multiply(this.turn, turn, this.turn);
    this.touch();
  }

  copyLocal(from: Transform): void {
    from.place.cloneTo(this.place);
    from.turn.cloneTo(this.turn);
    from.size.cloneTo(this.size);
    this.touch();
  }

  /** Marks the world matrices of this node and its descendants as outdated, after a local change or a new parent. */
  touch(): void {
    if (this.stale) return;
    this.stale = true;
    this.changes++;
    for (const child of this.owner.children) child.transform.touch();
  }

  private axis(x: number, y: number, z: number, out: Vec3): Vec3 {
    out.setValue(x, y, z);
    Vec3.transformQuat(out, this.rotation, out);
    return out;
  }
}

const matrix = new Matrix4();
const turn = new Quat();
const inverse = new Quat();
