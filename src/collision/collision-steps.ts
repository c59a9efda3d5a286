import type { Collider } from './collider';
import { worldOf } from './collision-world';

/** Steps that may be replaced; they are looked up at every call. */
export const collisionSteps = {
  /** Puts a collider that has just been enabled into the world of its scene. */
  enable(collider: Collider): void {
    const { scene } = collider.owner;
    if (scene) worldOf(scene).add(collider);
  },
};
