import type { Collider } from './collider';
import { worldOf } from './collision-world';

/** Functions that other code may replace at runtime. They are looked up at every call. */
export const collisionSteps = {
  /** Called when a collider is enabled: from now on, it takes part in the collisions of its scene. */
  enable(collider: Collider): void {
    const { scene } = collider.owner;
    if (scene) worldOf(scene).add(collider);
  },
};
