import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { loader } from '../engine';
import { Node3D } from '../scene3d';
import * as W from '.';

const files = { 'res/tree.lh': new Node3D(), 'res/README': new Node3D() };
const child = files['res/tree.lh'].addChild(new Node3D());
child.name = 'child';

beforeEach(() => {
  W.LM.init({
    m2: {},
    sub: { spc: [3, 'all', 'res/'] },
    rl: [
      [1, 3, 'tree.lh', 0, 0, 0],
      [2, 3, 'README', 0, 0, 0],
    ],
  });
  for (const [url, file] of Object.entries(files)) loader.put(url, file);
  for (const pools of W.Mem.pools) pools.clear();
});

afterEach(() => vi.restoreAllMocks());

const poolOfTwo = () => {
  const pool = new W.MemPool(new W.MemSpec({ id: 1 }), {});
  pool.prefill(2);
  return pool;
};

/** Stand-in for the WebAssembly runtime: instantiates every file that isn't empty. */
const runtime = {
  instantiate: async (source: string) =>
    source ? { instance: source as unknown as WebAssembly.Instance } : Promise.reject(new Error('empty')),
};

/** Exported functions that no other test covers, each with a call and its expected result. */
const calls: [name: string, call: () => unknown, answer: unknown][] = [
  [
    'ResEntry from a row',
    () => {
      const entry = W.ResEntry.c2([7, 3, 'a/b.lmat', 9, 1, 4], 'res/', 2);
      const { id, si, s, path, extension, type } = entry;
      return [id, si, s, path, extension, type, entry.flagOf(2), entry.versionOf(2), entry.w.length];
    },
    [7, 3, 9, 'res/a/b.lmat', 'lmat', 2, 1, 4, 20],
  ],
  [
    'ResEntry from a record',
    () => {
      const entry = W.ResEntry.c({ id: 7, t: 3, p: 'b.lh', s: 5, z: 1, zv: 'none' });
      entry.setChannel(5, 'no number', 3);
      return [entry.s, ...[-1, 2, 5].map((channel) => [entry.flagOf(channel), entry.versionOf(channel)])];
    },
    [5, [0, 0], [1, 0], [0, 3]],
  ],
  ['the base name of a file without a dot', () => W.LM.idByName(''), 2],
  ['L._', () => W.L._, {}],
  [
    'MemPool.oldest',
    () => {
      const pool = poolOfTwo();
      const [first, second] = pool.owned;
      pool.gO();
      const unused = pool.oldest() === second;
      Object.assign(second, { poolFrame: Number.POSITIVE_INFINITY });
      return [unused, pool.oldest() === first];
    },
    [true, true],
  ],
  [
    'MemPool.rebuild',
    () => {
      const pool = poolOfTwo();
      const before = [...pool.owned] as Node3D[];
      pool.gO();
      pool.rebuild();
      return [pool.free.size, pool.inUse.size, before.every(({ destroyed }) => destroyed)];
    },
    [2, 0, true],
  ],
  [
    'MemPool.discard',
    () => {
      const lent = W.Mem.setMenu({ id: 1, sid: 0 }, {}).gO() as Node3D;
      const pool = poolOfTwo();
      (pool.gO() as Node3D).addChild(lent);
      return [pool.discard(), pool.iL(), lent.parent, lent.destroyed];
    },
    [false, false, null, false],
  ],
  [
    'MemSpec',
    () => {
      const spec = new W.MemSpec({ id: 1, sid: 0 });
      spec.setSlot(W.MEM_SLOT.SLOT2);
      return [spec.poolKey(), W.MemSpec.key(1, 0), spec.buildOne()?.poolSlot];
    },
    ['1_0', '1_0', 2],
  ],
  [
    'Mem.sampleEach',
    () => {
      const seen: unknown[][] = [];
      W.Mem.setMenu({ id: 1 }, {}, 3).prefill(2);
      W.Mem.setMenu({ id: 1, sid: 0 }, {}, 3).prefill(1);
      W.Mem.setMenu({ id: 2 }, {}, 3);
      W.Mem.sampleEach(3, 'a', 'b');
      W.Mem.collector = ({ poolSid }, a, b, list) => {
        list.push(poolSid);
        seen.push([a, b, list]);
      };
      W.Mem.sampleEach(3, 'a', 'b');
      W.Mem.collector = null;
      return seen;
    },
    [
      ['a', 'b', [-1, 0]],
      ['a', 'b', [-1, 0]],
    ],
  ],
  [
    'Mem.snBySid',
    () => {
      W.Mem.G({ id: 1, sn: 'chi' }, null, () => {});
      const name = W.Mem.snBySid.get(1)?.get(0);
      const marks = [...W.Mem.ready];
      W.Mem.clearExcept();
      return [name, marks, [...W.Mem.ready], W.Mem.snBySid.get(1)?.size];
    },
    ['chi', ['1-chi'], [], 0],
  ],
  [
    'Mem._i',
    () => {
      const before = W.Mem._i;
      W.Mem.initPools();
      return [before, W.Mem._i];
    },
    [true, false],
  ],
  ['Mem._j.c', () => W.Mem._j.c, null],
  [
    'S3DStage of a slot',
    () => {
      const stage = W.S3D.bu({}, W.S3T.S1)!;
      const { scene3D } = stage;
      stage.destroy();
      const whileEmpty = [scene3D.destroyed, stage.scene3D, W.S3D.s1];
      return [...whileEmpty, W.S3D.bu({}, 's1') === stage, W.S3D.s1 === stage];
    },
    [true, null, null, true, true],
  ],
  [
    'S3D.startTables without a scene',
    () => {
      const open = vi.spyOn(W.S2D, 'oS').mockImplementation(() => {});
      vi.spyOn(W.DramaTemp, 'Init').mockImplementation(() => {});
      loader.put(W.DramaTemp.tablePath(), {});
      W.M2.p = { pf: 'Listed.scene' };
      W.S3D.startTables({ caller: {} });
      return open.mock.calls[0][0];
    },
    'Listed.scene',
  ],
  [
    'S2D.splashNames and its like',
    () => {
      W.S2D.showSplash(2, null, () => {}, undefined, false);
      const { splashNames, splashViews, splashFades, splashView } = W.S2D;
      const name = splashNames.get(2)!;
      const shown = [name, splashFades.get(name), splashViews.get(name) === splashView];
      W.S2D.closeSplash();
      return [...shown, W.S2D.splashView];
    },
    ['2_1', false, true, null],
  ],
  [
    'IPhy._reg',
    async () => {
      loader.put('libs/good.wasm', 'module');
      loader.put('libs/bad.wasm', '');
      const start = (name: string) =>
        new Promise((resolve) => W.IPhy._reg(false, runtime, name, {}, resolve, 'lost', true, true, resolve));
      return [await start('good'), await start('bad')];
    },
    ['module', 'lost'],
  ],
  [
    'IPhy._load',
    () => {
      const start = (factory: () => Promise<unknown>) =>
        new Promise((resolve) => W.IPhy._load(factory, 'any', resolve, true, true, resolve));
      return Promise.all([start(async () => 'made'), start(() => Promise.reject('lost'))]);
    },
    ['made', 'lost'],
  ],
];

it.each(calls)('%s', async (_name, call, answer) => {
  expect(await call()).toEqual(answer);
});
