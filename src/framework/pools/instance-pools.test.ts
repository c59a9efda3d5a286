import { beforeEach, expect, test, vi } from 'vitest';
import { type DisplayNode, Prefab2D } from '../../display';
import { clock, loader } from '../../engine';
import { Component, MeshRenderer, Node3D, Scene3D } from '../../scene3d';
import { ResourceRegistry } from '../resources/resource-registry';
import type { BootSection } from '../start/boot-section';
import { InstancePools as Mem } from './instance-pools';
import { PoolLoad } from './pool-keys';

class Body extends Component {
  override readonly keep = true;
}
class Behaviour extends Component {}

const section = {
  m2: {},
  sub: { spc: [3, 'start', 'res/start/'] },
  rl: [
    [1001, 3, 'soldier.lh', 0, 0, 0],
    [1002, 3, 'piece.lh', 0, 0, 0],
    [1003, 3, 'missing.lh', 0, 0, 0],
    [5000, 3, 'digit.lmat', 0, 0, 0],
    [30000, 3, 'home.ls', 0, 0, 0],
    [70000, 3, 'banner.prefab', 0, 0, 0],
  ],
} satisfies BootSection;

const files: Record<string, unknown> = {};
let answers: (() => void)[] = [];

function tree(name: string): Node3D {
  const root = new Node3D();
  root.name = name;
  const model = new Node3D();
  model.name = 'model';
  const hand = new Node3D();
  hand.name = 'hand';
  root.addChild(model).addChild(hand);
  root.addComponent(Body);
  return root;
}

async function frames(count: number): Promise<void> {
  for (let i = 0; i < count; i++) {
    for (const answer of answers.splice(0)) answer();
    clock.begin();
    clock.runTimers();
    clock.runLater();
    // Lets promises continue before the next frame.
    await new Promise((resolve) => setImmediate(resolve));
  }
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  for (const url of loader.loadedUrls()) loader.forget(url);
  for (const pools of Mem.pools) pools.clear();
  Mem.ready.clear();
  Mem.limits.clear();
  answers = [];
  ResourceRegistry.init({ ...section });
  files['res/start/soldier.lh'] = tree('soldier');
  files['res/start/piece.lh'] = tree('piece');
  files['res/start/digit.lmat'] = { material: true };
  files['res/start/home.ls'] = new Scene3D();
  files['res/start/banner.prefab'] = new Prefab2D({ type: 'Sprite', props: { name: 'banner' } });
  // The entries of `files` are finished resources already, so the loader's handlers pass them on unchanged.
  for (const type of ['hierarchy', 'scene', 'material', 'prefab'] as const) {
    loader.handle(type, (content, _url, done) => done(content));
  }
  loader.request = (url, _form, done) => void answers.push(() => done(files[url] ?? null));
});

test('a returned model loses its added scripts and is used again', async () => {
  const scene = new Scene3D();
  let first: Node3D | undefined;
  Mem.G({ id: 1001 }, null, (soldier: Node3D) => {
    first = soldier;
  });
  expect(first).toBeUndefined();
  await frames(3);
  expect(first).toMatchObject({ name: 'soldier', mem_rid: 1001, parent: null });
  scene.addChild(first!);
  first!.addComponent(Behaviour);
  Mem.rec(scene, { rcom: true });
  expect(scene.children).toEqual([]);

  let second: Node3D | undefined;
  Mem.G({ id: 1001 }, null, (soldier: Node3D) => {
    second = soldier;
  });
  expect(second).toBe(first);
  expect(second!.components.map((component) => component.constructor)).toEqual([Body]);
  Mem.G({ id: 1001 }, null, (soldier: Node3D) => expect(soldier).not.toBe(first));
});

test('building a level ten more times makes no new objects', async () => {
  const scene = new Scene3D();
  const build = () => {
    for (let i = 0; i < 20; i++) {
      Mem.G({ id: 1002 }, null, (piece: Node3D) => {
        scene.addChild(piece);
        Mem.G({ id: 1001 }, null, (soldier: Node3D) => piece.addChild(soldier));
      });
    }
  };
  const made = () => [...Mem.pools[0].values()].map((pool) => [pool.owned.size, pool.inUse.size]);
  build();
  await frames(6);
  expect(made()).toEqual([
    [20, 20],
    [20, 20],
  ]);
  for (let i = 0; i < 10; i++) {
    Mem.rec(scene, { rcom: true });
    build();
  }
  expect(made()).toEqual([
    [20, 20],
    [20, 20],
  ]);
});

test('a file that fails to load returns null, and the next request tries again', async () => {
  loader.furtherTries = 0;
  const heard: unknown[] = [];
  const ask = () => Mem.G({ id: 1003 }, null, (object: unknown) => heard.push(object));
  ask();
  await frames(3);
  expect(heard).toEqual([null]);
  files['res/start/missing.lh'] = tree('found');
  ask();
  await frames(3);
  expect(heard[1]).toMatchObject({ name: 'found' });
});

test('all borrowers get the same material or scene object', async () => {
  Mem.setMenu({ id: 5000 }, { snc: 1, li: 1 });
  expect(Mem.getMat({ id: 5000 })).toBeNull();
  const ready = vi.fn();
  Mem.loadPrefabs(PoolLoad.SHOW_NOW, null, ready);
  await frames(2);
  expect(ready).toHaveBeenCalledOnce();
  const digit = Mem.getMat<object>({ id: 5000 })!;
  Mem.recoverySP(digit);
  expect([Mem.getMat({ id: 5000 }), Mem.getMat({ id: 5000 })]).toEqual([digit, digit]);
  expect(Mem.getMat({ id: 5000 })).toBe(digit);
  Mem.loadPrefabs(PoolLoad.SHOW_NOW, null, ready);
  expect(ready).toHaveBeenCalledTimes(2);

  const scene = Mem.g({ id: 30000 });
  await frames(3);
  expect(Mem.getReady({ id: 30000 })).toBe(await scene);
});

test('an effect returns to its pool by itself after a number of frames, from any parent', async () => {
  Mem.setMenu({ id: 1002, sd: 5 }, { li: 999 });
  const parent = new Node3D();
  Mem.G({ id: 1002 }, null, (effect: Node3D) => parent.addChild(effect));
  await frames(2);
  const trimmed = async (count: number) => {
    for (let i = 0; i < count; i++) {
      await frames(1);
      Mem.trimFrame();
    }
    return parent.children.length;
  };
  expect(await trimmed(4)).toBe(1);
  expect(await trimmed(1)).toBe(0);
});

test('pools are emptied by key, and shared resources aren’t destroyed', async () => {
  const scene = new Scene3D();
  for (const request of [{ id: 1001 }, { id: 1001, sid: 0 }, { id: 1002 }]) {
    const asked = Mem.g<Node3D>(request);
    await frames(3);
    scene.addChild((await asked)!);
  }
  const [soldier, model, piece] = scene.children;
  piece.addChild(model);
  const digit = Mem.g({ id: 5000 });
  await frames(3);
  Mem.clearExcept(['1001_0']);
  expect([soldier.destroyed, model.destroyed, piece.destroyed, model.parent]).toEqual([
    false,
    false,
    true,
    null,
  ]);
  expect(await digit).toMatchObject({ material: true });
  expect([...Mem.pools[0].keys()]).toEqual(['1001', '1001_0', '1002', '5000']);
  Mem.clearListed([1001], true);
  expect([...Mem.pools[0].keys(), soldier.destroyed]).toEqual(['1002', '5000', true]);
  const heard: unknown[] = [];
  Mem.G({ id: 1001 }, null, (object: unknown) => heard.push(object));
  await frames(3);
  expect(heard).toHaveLength(1);
  const pool = Mem.setMenu({ id: 1002 }, {});
  pool.prefill(2);
  const before = [...pool.owned];
  expect(pool.oldest()).toBe(before[0]);
  Mem.rebuild([{ id: 1002 }]);
  expect([pool.owned.size, before.some((object) => pool.owned.has(object))]).toEqual([2, false]);
  Mem.destroyPool(0, 1002);
  expect(Mem.pools[0].has('1002')).toBe(false);
});

test('a load makes objects over several frames, then runs extra tasks, then calls back', async () => {
  Mem.setMenu({ id: 1002 }, { fnc: 3, bnc: 1 });
  const order: string[] = [];
  Mem.queueTask(PoolLoad.SPREAD, null, () => order.push('job'));
  Mem.loadPrefabs(PoolLoad.SPREAD, null, () => order.push('done'));
  await frames(3);
  expect([order, Mem.setMenu({ id: 1002 }, {}).free.size, Mem.runners.size]).toEqual([['job', 'done'], 3, 0]);
  Mem.setMenu({ id: 1001 }, { bnc: 1 });
  Mem.loadPrefabs(PoolLoad.IDLE, null, () => order.push('idle'));
  expect(loader.parallel).toBe(1);
  await frames(3);
  expect([order.length, loader.parallel]).toEqual([3, 5]);
  Mem.queueTask(PoolLoad.SPREAD, null, () => order.push('never'));
  Mem.loadPrefabs(PoolLoad.SPREAD, null, () => order.push('never'));
  Mem.stopLoads();
  await frames(3);
  expect(order).toHaveLength(3);
});

test('a batch stays hidden until its last object is there', async () => {
  (files['res/start/soldier.lh'] as Node3D).addComponent(MeshRenderer);
  const shows = (soldier: Node3D) => soldier.getComponent(MeshRenderer)!.enabled;
  const seen: unknown[] = [];
  const batch = Mem.createBatch({ id: 1001 }, 3, null, (soldier, index) => seen.push(index, shows(soldier)));
  await frames(12);
  const soldiers = await batch;
  expect([new Set(soldiers).size, seen]).toEqual([3, [0, false, 1, false, 2, false]]);
  expect(soldiers.map(shows)).toEqual([true, true, true]);
  expect(await Mem.createBatch({ id: 1001 }, 0)).toEqual([]);
});

test('a child of a tree can be borrowed by name', async () => {
  const asked = Mem.g<Node3D>({ id: 1001, sn: 'mod' });
  await frames(3);
  expect(await asked).toMatchObject({ name: 'model', poolSid: 0 });
  Mem.G({ id: 1001, sn: 'mod' }, null, (model: Node3D) => expect(model.name).toBe('model'));
  const heard: unknown[] = [];
  Mem.G({ id: 1001, sn: 'tail' }, null, (object: unknown) => heard.push(object));
  expect([...heard, await Mem.g({ id: 1001, sn: 'tail' })]).toEqual([null, null]);
  expect(Mem.getReady({ id: 1001, sn: 'tail' })).toBeNull();
});

test.each([
  [{ sid: 0 }, { sid: 0, sid2: 0 }],
  [{ sid: 0, sid2: 0 }, { sid: 0 }],
  [{ sn: 'mod' }, { sn: 'mod', sid2: 0 }],
  [{ sn: 'mod', sid2: 0 }, { sn: 'mod' }],
])('a child and its own child can be borrowed in any order: %o, %o', async (...requests) => {
  const names = requests.map((request) => ('sid2' in request ? 'hand' : 'model'));
  const heard: unknown[] = [];
  for (const request of requests) {
    Mem.G({ id: 1001, ...request }, null, ({ name }: Node3D) => heard.push(name));
    await frames(3);
  }
  for (const request of requests) heard.push((await Mem.g<Node3D>({ id: 1001, ...request }))?.name);
  expect(heard).toEqual([...names, ...names]);
});

test('borrowing a child itself doesn’t change the index and name of the others', async () => {
  const file = tree('soldier');
  file.addChild(new Node3D()).name = 'bag';
  files['res/start/soldier.lh'] = file;
  const [model, bag] = file.children;
  Mem.setMenu({ id: 1001 }, { li: 1 });
  const scene = new Scene3D();
  const borrow = async (request: object) => {
    const node = await Promise.all([Mem.g<Node3D>({ id: 1001, ...request }), frames(3)]);
    return scene.addChild(node[0]!);
  };
  expect([await borrow({ sid: 0 }), await borrow({ sid: 1 })]).toEqual([model, bag]);
  Mem.rec(scene);
  expect([await borrow({ sn: 'bag' }), await borrow({ sn: 'mod' })]).toEqual([bag, model]);
  expect((await borrow({})).children.map(({ name }) => name)).toEqual(['model', 'bag']);
});

test('a file that the loader has dropped is loaded again', async () => {
  void Mem.g({ id: 1001 });
  await frames(3);
  loader.forget('res/start/soldier.lh');
  const heard: unknown[] = [];
  Mem.G({ id: 1001 }, null, (soldier: unknown) => heard.push(soldier));
  await frames(3);
  expect(heard).toEqual([expect.any(Node3D)]);
});

test('each borrower of a 2D prefab gets a node of its own, which can be returned', async () => {
  const asked = Mem.g<DisplayNode>({ id: 70000 });
  await frames(3);
  const banner = (await asked)!;
  const other = Mem.getPrefab2D({ id: 70000 });
  expect([banner.name, other?.name, other === banner]).toEqual(['banner', 'banner', false]);
  expect(Mem.recoverySP(banner)).toBe(true);
  expect(Mem.getPrefab2D({ id: 70000 })).toBe(banner);

  void Mem.g({ id: 1001 });
  await frames(3);
  expect(Mem.getPrefab2D({ id: 1001 })).toBeNull();

  Mem.clearExcept();
  expect([banner.destroyed, other?.destroyed]).toEqual([true, true]);
});
