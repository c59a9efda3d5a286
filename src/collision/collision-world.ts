import { removeFrom, throwLater } from '../engine';
import type { Scene3D } from '../scene3d';
import type { Collider } from './collider';
import { overlap } from './overlap';

/** All enabled colliders of a scene. */
export class CollisionWorld {
  /** Sorted by the smallest z coordinate of their bounding boxes, as levels run along the z axis. */
  readonly colliders: Collider[] = [];
  private readonly started: Collider[] = [];
  private readonly startedStays: number[] = [];
  private steps = 0;

  add(collider: Collider): void {
    collider.world = this;
    collider.stay = ++lastStay;
    this.colliders.push(collider);
  }

  remove(collider: Collider): void {
    collider.world = null;
    collider.stay = 0;
    collider.touches.drop(0);
    removeFrom(this.colliders, collider);
  }

  /** Runs a whole step: moves the colliders, finds new contacts and reports them. */
  step(): void {
    this.follow();
    this.meet();
    this.deliver();
  }

  /** Moves all colliders to the current positions of their nodes, and sorts them. */
  follow(): void {
    for (const collider of this.colliders) collider.follow();
    this.sort();
  }

  /** Finds the contacts that began since the last step. */
  meet(): void {
    this.steps++;
    this.findContacts();
    for (const collider of this.colliders) collider.touches.drop(this.steps);
  }

  /** Insertion sort: fast, as the order changes little from step to step. */
  private sort(): void {
    const { colliders } = this;
    for (let i = 1; i < colliders.length; i++) {
      const collider = colliders[i];
      const near = nearEnd(collider);
      let to = i;
      for (; to > 0 && nearEnd(colliders[to - 1]) > near; to--) colliders[to] = colliders[to - 1];
      colliders[to] = collider;
    }
  }

  private findContacts(): void {
    const { colliders } = this;
    for (let i = 0; i < colliders.length; i++) {
      const a = colliders[i];
      const farEnd = a.solid.center[2] + a.solid.reach[2];
      for (let j = i + 1; j < colliders.length && nearEnd(colliders[j]) <= farEnd; j++) {
        const b = colliders[j];
        if (canTouch(a, b) && overlap(a.solid, b.solid)) this.note(a, b);
      }
    }
  }

  /** Records a contact on the collider that was added to the world first. */
  private note(first: Collider, second: Collider): void {
    if (first.stay > second.stay) this.note(second, first);
    else if (first.touches.note(second.stay, this.steps)) {
      this.started.push(first, second);
      this.startedStays.push(first.stay, second.stay);
    }
  }

  /** Reports new contacts to both colliders, unless a listener has disabled or removed one of them by then. */
  deliver(): void {
    const { started, startedStays } = this;
    for (let i = 0; i < started.length; i += 2) {
      const a = started[i];
      const b = started[i + 1];
      if (a.stay !== startedStays[i] || b.stay !== startedStays[i + 1]) continue;
      tell(a, b);
      tell(b, a);
    }
    started.length = 0;
    startedStays.length = 0;
  }
}

let lastStay = 0;
const worlds = new WeakMap<Scene3D, CollisionWorld>();

export function worldOf(scene: Scene3D): CollisionWorld {
  let world = worlds.get(scene);
  if (!world) {
    world = new CollisionWorld();
    worlds.set(scene, world);
  }
  return world;
}

function nearEnd({ solid }: Collider): number {
  return solid.center[2] - solid.reach[2];
}

function canTouch(a: Collider, b: Collider): boolean {
  return (
    (a.collisionGroup & b.canCollideWith) !== 0 &&
    (b.collisionGroup & a.canCollideWith) !== 0 &&
    (a.isTrigger || b.isTrigger) &&
    (a.moves || b.moves) &&
    a.colliderShape !== null &&
    b.colliderShape !== null &&
    a.owner !== b.owner
  );
}

function tell(side: Collider, other: Collider): void {
  for (const component of [...side.owner.components]) {
    try {
      if (component.running) component.onTriggerEnter?.(other);
    } catch (error) {
      throwLater(error);
    }
  }
}
