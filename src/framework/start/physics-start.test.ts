import { expect, test, vi } from 'vitest';
import { CollisionLayers } from '../physics/collision-layers';
import { PhysicsKind } from '../physics/physics-kind';
import type { BootConfig } from './boot-section';
import { startPhysics } from './physics-start';

const { None, Space, Flat } = PhysicsKind;

test.each<[BootConfig, PhysicsKind, PhysicsKind]>([
  [{}, Space, None],
  [{ b3d: false, b2d: true }, Flat, None],
  [{ b2d: true }, Space, Flat],
  [{ b2d: true, swap: true }, Flat, Space],
  [{ swap: true }, Space, None],
])('%o starts %i as the main and %i as the second kind of collisions', (config, main, se) => {
  const init = vi.spyOn(CollisionLayers, 'init').mockImplementation(() => {});
  startPhysics(config, true, () => {});
  expect(init.mock.lastCall?.[0]).toMatchObject({ main, se, debug: true });
});
