import type { Next } from '../frame/step-runner';
import { CollisionLayers } from '../physics/collision-layers';
import { PhysicsKind } from '../physics/physics-kind';
import type { BootConfig } from './boot-section';

/** Starts the configured kinds of collisions: those in space are the main ones when there are both. */
export function startPhysics({ b3d = true, b2d = false, trR, mapt }: BootConfig, next: Next): void {
  if (!b3d && !b2d) {
    next();
    return;
  }
  const main = b3d ? PhysicsKind.Space : PhysicsKind.Flat;
  const se = b3d && b2d ? PhysicsKind.Flat : PhysicsKind.None;
  CollisionLayers.init({ main, se, transformFromRender: trR, mapping_type: mapt }, null, next);
}
