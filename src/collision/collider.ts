import { Vec3 } from '../engine';
import { type ColliderRecord, Component, type Triple } from '../scene3d';
import { collisionSteps } from './collision-steps';
import type { CollisionWorld } from './collision-world';
import { type Shape, shapeFromRecord } from './shapes';
import { Solid } from './solid';
import { Touches } from './touches';

/** A shape on a node that casts meet and that contacts are found for; it follows the node with its scale. */
export abstract class Collider extends Component {
  override keep = true;
  isTrigger = false;
  /** Bits of this side, and bits of the others that it meets. Two sides meet only when both agree. */
  collisionGroup = 1;
  canCollideWith = -1;
  /** Moving ones have contacts with all others, fixed ones none among themselves. */
  readonly moves: boolean = false;
  readonly solid = new Solid();

  /** The world that it is in, while it is enabled in an active node. */
  world: CollisionWorld | null = null;
  /** Number of its present stay in the world, 0 outside. */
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

  /** Brings the solid to where the node is now. */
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

/** Stands still as a rule, but follows its node when that moves. */
export class StaticCollider extends Collider {}

/** Moves with its node; nothing in the game is pushed. */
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

/** Moves like a body. How a figure would walk by itself is kept for whoever asks: here scripts move the figures. */
export class CharacterController extends Collider {
  override readonly moves = true;
  /** Degrees. */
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
