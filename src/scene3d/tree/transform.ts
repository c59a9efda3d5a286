import { Matrix4, Quat, Vec3 } from '../../engine';
import { applyMatrix, scaleAlong } from './affine';
import type { Node3D } from './node';
import { TransformAxes } from './transform-axes';
import { TurnAngles } from './turn-angles';

/**
 * Place, turn and size of a node. World values are worked out when somebody reads them: a node that nobody
 * looks at, such as a bone, costs nothing when its parents move.
 *
 * A getter gives the live value object; after changing it, assign it back: the setter takes its own object too and
 * marks the transform changed.
 */
export class Transform extends TransformAxes {
  private readonly place = new Vec3(0, 0, 0);
  private readonly turn = new Quat();
  private readonly size = new Vec3(1, 1, 1);

  // Made at their first use: most nodes never need them.
  private world?: Matrix4;
  private worldPlace?: Vec3;
  private worldTurn?: Quat;
  private worldSize?: Vec3;
  private angles?: TurnAngles;
  private worldAngles?: TurnAngles;

  /** A stale node has only stale descendants, so marking stops at the first one. */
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
  /** Degrees, turned in the order y, x, z; the written angles are remembered, not derived again. */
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
  /** One more each time the world matrix may have changed. Brings it up to date, else the changes after this look would go unnoticed. */
  get version(): number {
    if (this.stale) this.worldMatrix;
    return this.changes;
  }

  /** Axes into a vector of the caller. Forward is the view axis, -z of the node. */
  getForward(out: Vec3): Vec3 {
    return this.axis(0, 0, -1, out);
  }
  getUp(out: Vec3): Vec3 {
    return this.axis(0, 1, 0, out);
  }
  getRight(out: Vec3): Vec3 {
    return this.axis(1, 0, 0, out);
  }

  /** Turns the node so that its -z looks at the target. */
  lookAt(target: Vec3, up: Vec3): void {
    if (Vec3.distanceSquared(this.position, target) === 0) return;
    Quat.lookAt(this.position, target, up, turn);
    Quat.invert(turn, turn);
    this.rotation = turn;
  }
  /** Turns about the node's own axis by radians. */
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

  /** The node's place in the world may have changed: by a write here or above it, or by a new parent. */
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
