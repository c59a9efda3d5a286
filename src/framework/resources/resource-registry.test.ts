import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock, findHost, host, loader } from '../../engine';
import { InstancePools } from '../pools/instance-pools';
import type { BootSection } from '../start/boot-section';
import { LoadMode } from './resource-lookups';
import { ResourceRegistry as LM } from './resource-registry';

const section: BootSection = {
  m2: {},
  base_url: 'https://files.example',
  pub: { esp: ['start'] },
  sub: {
    spc: [3, 'start', 'res/start/', 4, 'near', 'res/near/'],
    spnl: [['Home', 'start', 'near']],
    spd: [['near', 'start']],
  },
  rl: [
    [0, 0, '', 0, 0, 0],
    [1001, 3, 'a/Player.lh', 0, 1, 7],
    [2012, 4, 'Far.lh', 0, 0, 0],
    [2013, 4, 'Far.lh', 0, 0, 0],
  ],
};

function useHost(userAgent: string, globals: Record<string, unknown>): void {
  Object.assign(host, findHost(userAgent, globals));
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  LM.h = -1;
  LM.setLoadMode(LoadMode.byRow);
  LM.init({ ...section });
});
afterEach(() => {
  useHost('', {});
  vi.restoreAllMocks();
});

test('resources are found by path, name and range', () => {
  expect(LM.idByPath('res/near/Far.lh')).toBe(2013);
  expect([LM.idByName('Player'), LM.urlByName('Player'), LM.idByName('No')]).toEqual([
    1001,
    'res/start/a/Player.lh',
    -1,
  ]);
  LM.init({ ...section, rl: [...section.rl, [7, 3, 'a/README', 0, 0, 0], [8, 3, 'licence', 0, 0, 0]] });
  expect([LM.idByName(''), LM.idByName('licence')]).toEqual([8, -1]);
  expect([LM.countInRange(2000, 2999), LM.idInRange(1, 1000, 2999), LM.idInRange(0, 21000, 21999)]).toEqual([
    2, 2012, -1,
  ]);
  expect([LM.Res(0), LM.Res(9), LM.groups.needs('near')]).toEqual([null, null, [3]]);
});

test('a file’s address depends on channel, registry row and load mode', () => {
  expect(LM.Res(1001)).toBe('res/start/a/Player.lh');
  LM.h = 2;
  LM.init({ ...section });
  expect(LM.Res(1001)).toBe('https://files.example/2/7/res/start/a/Player.lh');
  expect(LM.Res(2012)).toBe('res/near/Far.lh');
  LM.setLoadMode(LoadMode.outside);
  expect(LM.Res(2012)).toBe('https://files.example/2/0/res/near/Far.lh');
  LM.setLoadMode(LoadMode.package);
  expect(LM.Res(1001)).toBe('res/start/a/Player.lh');
  LM.setLoadMode(LoadMode.byRow);
  LM.init({ ...section, rows: [{ id: 5, t: 3, p: 'b.lmat', z: 1, zv: 4 }] });
  expect([LM.Res(5), LM.typeCode(5)]).toEqual(['https://files.example/2/4/res/start/b.lmat', 2]);
});

test('in a plain browser every group is available inside the call', () => {
  const news: unknown[] = [];
  const tell = (name: string) => (group?: number) =>
    news.push(group === undefined ? name : `${name} ${group}`);
  LM.ls('near', { scb: tell('there'), b: 1, bcb: tell('pack'), m: 1, mcb: tell('pools'), fcb: tell('done') });
  expect(news).toEqual(['there 4', 'pack 4', 'pools 4', 'done']);
  expect([LM._SPS2[4], LM.isListThere('Home'), LM.isListThere('None')]).toEqual([2, false, true]);
});

test('an app fetches one group at a time, with three attempts each', () => {
  const asked: { name: string; success(): void; fail(): void }[] = [];
  useHost('', { tt: { loadSubpackage: (request: (typeof asked)[0]) => asked.push(request) } });
  LM.init({ ...section, sub: { ...section.sub, spc: [...section.sub!.spc!, 5, 'far', 'res/far/'] } });
  const done: string[] = [];
  LM.ls('start', { fcb: () => done.push('start') });
  LM.ls('near', { fcb: () => done.push('near') });
  LM.ls('far', { fcb: () => done.push('far') });
  expect([done, asked.map(({ name }) => name)]).toEqual([['start'], ['near']]);
  for (let i = 0; i < 3; i++) asked[i].fail();
  expect([done, LM._SPS2[4], asked.length]).toEqual([['start', 'near'], 0, 3]);
  clock.begin();
  clock.runTimers();
  asked[3].success();
  expect([done, LM._SPS2[5]]).toEqual([['start', 'near', 'far'], 2]);
});

test.each([
  ['', {}, 'res/near/0.pak'],
  ['MiniGame', { wx: {} }, 'res/near/0.bin'],
])('the files of a group can come in one pack (%s)', (userAgent, globals, pack) => {
  useHost(userAgent, globals);
  LM.init({ ...section, pub: { pk: 1, pkl: ['near'] } });
  const load = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done(true));
  const done = vi.fn();
  LM.loadList('Home', null, done);
  expect(load.mock.calls.map(([url]) => url)).toEqual([pack]);
  expect([done.mock.calls.length, LM._SPS2[4], LM.isListThere('Home')]).toEqual([1, 4, true]);
});

test('on a phone maker’s runtime all groups but the main ones have other folders', () => {
  useHost('', { qg: {} });
  LM.init({ ...section });
  expect([LM.Res(1001), LM.Res(2012), LM._OPP['res/near/']]).toEqual([
    'res/start/a/Player.lh',
    'near/Far.lh',
    'near/',
  ]);
});

test('the registry can be loaded from a file, and pools are filled when their group is loaded', () => {
  const rows: NonNullable<BootSection['rp']>['near'] = [[[2012], [2], [5, 0]]];
  vi.spyOn(loader, 'load').mockImplementation((_urls, done) => done([{ ...section, rp: { near: rows } }, 1]));
  const done = vi.fn();
  LM.ls('near');
  const states = [...LM._SPS2];
  LM.creatByJson(null, done, ['more.json']);
  expect([done.mock.calls.length, LM._SPS2]).toEqual([1, states]);
  expect(InstancePools.limits.get(2012)).toEqual([5, -1]);
  LM.ls('near', { m: 1 });
  expect(InstancePools.pools[0].get('2012')).toMatchObject({ snc: 2, li: 5, nc: false });
});

test('all sounds except the click are preloaded', () => {
  LM.init({ ...section, rl: [50000, 50001].map((id) => [id, 3, `${id}.mp3`, 0, 0, 0]) });
  const load = vi.spyOn(loader, 'load').mockImplementation((_urls, done) => done([]));
  const done = vi.fn();
  LM.loadSounds(null, [50000, 50001], done);
  expect([load.mock.calls[0][0], done.mock.calls.length]).toEqual([['res/start/50001.mp3'], 1]);
});
