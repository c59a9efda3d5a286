import { afterEach, expect, test, vi } from 'vitest';
import { StaticCollider } from '../../collision';
import { findHost, host, loader } from '../../engine';
import type { Node3D } from '../../scene3d';
import { startModule } from './module-files';
import { offerOtherModule, offerSpaceModule } from './physics-modules';
import { buildInPlane, inPlane } from './plane-physics';
import { nodeFromRecord } from './record-nodes';

interface Page {
  Physics3D?: unknown;
  PX?: unknown;
}
const page = globalThis as Page;

afterEach(() => {
  Object.assign(host, findHost('', {}));
  delete page.Physics3D;
  delete page.PX;
  vi.restoreAllMocks();
});

test('3D physics components are converted to 2D ones, or dropped', () => {
  const types = ['PhysicsCollider', 'Rigidbody3D', 'CharacterController', 'FixedConstraint', 'Animator'];
  expect(types.map((type) => inPlane({ type })?.type)).toEqual([
    'B2StaticCollider',
    'B2Body',
    undefined,
    'B2FixedConstraint',
    'Animator',
  ]);
  const joint = { type: 'ConfigurableConstraint', xMotion: 0, yMotion: 0, zMotion: 0 };
  expect([inPlane(joint)?.type, inPlane({ ...joint, zMotion: 1 } as typeof joint)]).toEqual([
    'B2Joint',
    null,
  ]);
});

test('each platform reads a module in its own way; a browser uses the loader', async () => {
  const runtime = { instantiate: async (source: never) => ({ instance: source as WebAssembly.Instance }) };
  const read = () => startModule('px', {}, runtime).catch((error: Error) => error.message);
  const load = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done('bytes'));
  expect(await read()).toBe('bytes');
  expect(load.mock.calls[0][0]).toBe('libs/px.wasm');
  load.mockImplementation((_url, done) => done(null));
  expect(await read()).toBe('libs/px.wasm');

  const use = (userAgent: string, globals: object) =>
    Object.assign(host, findHost(userAgent, globals as Record<string, unknown>));
  const loadSubpackage = ({ success }: { success(): void }) => success();
  use('MiniGame', { wx: { loadSubpackage } });
  expect(await read()).toBe('px/px.wasm');
  const files = {
    readFile: (request: { filePath: string; success(answer: object): void }) =>
      request.success({ data: request.filePath }),
  };
  use('', { qg: { getFileSystemManager: () => files } });
  expect(await read()).toBe('libs/px.wasm');
  use('', { tt: { loadSubpackage: ({ fail }: { fail(): void }) => fail() } });
  expect(await read()).toContain('no part');
});

test('a module that cannot be loaded fails after a second try', async () => {
  const load = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done(null));
  offerSpaceModule(false);
  expect(page.Physics3D).toBeUndefined();
  offerSpaceModule(true);
  await expect((page.Physics3D as (pages: number, calls: object) => Promise<void>)(16, {})).rejects.toThrow();
  expect(load).toHaveBeenCalledTimes(2);
  expect([offerOtherModule(true), page.PX]).toEqual([false, undefined]);
  host.platform = { createPhysics: async () => 'module' };
  expect(offerOtherModule(true)).toBe(true);
  expect(await (page.PX as () => Promise<unknown>)()).toBe('module');
});

test('older records create a tree, too; without the 2D library, nodes keep the shape of their static collider', () => {
  const record = {
    type: 'Sprite3D' as const,
    props: { name: 'wall', position: [1, 2, 3] as [number, number, number] },
    components: [{ type: 'PhysicsCollider', shapes: [{ type: 'BoxColliderShape' }] }],
    child: [{ type: 'Sprite3D' as const, props: { name: 'door' } }],
  };
  const wall = nodeFromRecord(record);
  expect([
    wall.name,
    wall.transform.localPosition.y,
    wall.getComponent(StaticCollider) !== null,
    wall._TIV,
  ]).toEqual(['wall', 2, true, undefined]);
  expect(wall.children[0]).toMatchObject({ name: 'door' });
  buildInPlane(() => false);
  const other = nodeFromRecord(record) as Node3D & { PhysicsCollider?: object };
  expect([other.components, other.PhysicsCollider]).toEqual([[], { type: 'BoxColliderShape' }]);
  expect((other.clone() as typeof other).PhysicsCollider).toEqual({ type: 'BoxColliderShape' });
});
