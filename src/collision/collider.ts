import { Vec3 } from '../engine';
import { type ColliderRecord, Component, type Triple } from '../scene3d';
import { collisionSteps } from './collision-steps';
import type { CollisionWorld } from './collision-world';
import { type Shape, shapeFromRecord } from './shapes';
import { Solid } from './solid';
import { Touches } from './touches';

/** Base class of colliders: a shape that follows its node, touches other colliders and can be hit by casts. */
export abstract class Collider extends Component {
  override keep = true;
  isTrigger = false;
  /**
   * Bits of the groups that this collider is in, and of those that it can touch. Two colliders touch only if each
   * accepts the other.
   */
  collisionGroup = 1;
  canCollideWith = -1;
  /** True for colliders that are meant to move. Two fixed colliders never touch. */
  readonly moves: boolean = false;
  readonly solid = new Solid();

  /** The world that contains this collider; null while the collider or its node is inactive. */
  world: CollisionWorld | null = null;
  /** Unique number, new each time the collider is added to a world; 0 while it is in none. */
  stay = 0;
  readonly touches = new Touches();

  private shape: Shape | null = null;
  private placed = -1;

  get colliderShape(): Shape | null {
    return this.shape;
  }
  set colliderShape(shape: Shape | null) {
    this.shape = shape;
    this.placed = -1;
  }

  /** Moves `solid` to the node's current position, rotation and scale. */
  follow(): void {
    if (!this.shape) return;
    const { transform } = this.owner;
    if (transform.version !== this.placed) {
      this.placed = transform.version;
      this.solid.place(this.shape, transform.worldMatrix);
    }
  }

  override onEnable(): void {
    collisionSteps.enable(this);
  }
  override onDisable(): void {
    this.world?.remove(this);
  }

  override _parse(record: ColliderRecord): void {
    this.isTrigger = record.isTrigger ?? false;
    this.colliderShape = record.shapes[0] ? shapeFromRecord(record.shapes[0]) : null;
  }
  override _cloneTo(other: Collider): void {
    other.isTrigger = this.isTrigger;
    other.collisionGroup = this.collisionGroup;
    other.canCollideWith = this.canCollideWith;
    other.colliderShape = this.shape;
  }
}

/** Collider of a node that rarely moves. If the node does move, the collider follows. */
export class StaticCollider extends Collider {}

/** Collider of a moving node. There is no physics simulation: nothing is pushed. */
export class RigidBody extends Collider {
  override readonly moves = true;
  isKinematic = true;

  override _parse(record: ColliderRecord): void {
    super._parse(record);
    this.isKinematic = record.isKinematic ?? true;
  }
  override _cloneTo(other: RigidBody): void {
    super._cloneTo(other);
    other.isKinematic = this.isKinematic;
  }
}

interface ControllerRecord extends ColliderRecord {
  maxSlope?: number;
  stepHeight?: number;
  jumpSpeed?: number;
  fallSpeed?: number;
  gravity?: Triple;
}

/** Collider of a character that scripts move. The values for walking are only stored for outside callers. */
export class CharacterController extends Collider {
  override readonly moves = true;
  /** In degrees. */
  maxSlope = 45;
  stepHeight = 0.1;
  jumpSpeed = 10;
  fallSpeed = 55;
  gravity = new Vec3(0, -9.8, 0);

  override _parse(record: ControllerRecord): void {
    super._parse(record);
    this.maxSlope = record.maxSlope ?? this.maxSlope;
    this.stepHeight = record.stepHeight ?? this.stepHeight;
    this.jumpSpeed = record.jumpSpeed ?? this.jumpSpeed;
    this.fallSpeed = record.fallSpeed ?? this.fallSpeed;
    if (record.gravity) this.gravity.fromArray(record.gravity);
  }
  override _cloneTo(other: CharacterController): void {
    super._cloneTo(other);
    const { maxSlope, stepHeight, jumpSpeed, fallSpeed } = this;
    Object.assign(other, { maxSlope, stepHeight, jumpSpeed, fallSpeed, gravity: this.gravity.clone() });
  }
}
