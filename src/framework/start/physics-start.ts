import type { Next } from '../frame/step-runner';
import { CollisionLayers } from '../physics/collision-layers';
import { PhysicsKind } from '../physics/physics-kind';
import type { BootConfig } from './boot-section';

/** Starts the configured collisions. If 3D and 2D are on, nodes from files get 3D colliders, with `swap` 2D ones. */
export function startPhysics(
  { b3d = true, b2d = false, swap = false, trR, mapt }: BootConfig,
  debug: boolean,
  next: Next,
): void {
  if (!b3d && !b2d) {
    next();
    return;
  }
  const both = b3d && b2d;
  const main = b3d && !(both && swap) ? PhysicsKind.Space : PhysicsKind.Flat;
  const other = main === PhysicsKind.Space ? PhysicsKind.Flat : PhysicsKind.Space;
  const se = both ? other : PhysicsKind.None;
  CollisionLayers.init({ main, se, transformFromRender: trR, mapping_type: mapt, debug }, null, next);
}
