import { expect, test, vi } from 'vitest';
import { clock } from '../../engine';
import * as Ad from '../index';
import { FakeHost, refuse, settle } from '../testing/fake-host';
import { onEveryPage } from '../testing/platform-names';
import { startLayer } from '../testing/test-layer';
import { ChannelBase } from './channel-base';
import { EmptyOperations } from './empty-operations';

/** Message of the error that unfinished operations throw. The tests accept this error. */
const UNFINISHED = /^Method not implemented\.$/;

const CHANNELS = Object.entries(Ad as Record<string, unknown>).filter(
  (entry): entry is [string, Ad.ChannelClass] =>
    typeof entry[1] === 'function' && entry[1].prototype instanceof ChannelBase,
);

const OPERATIONS = [EmptyOperations, ChannelBase]
  .flatMap(({ prototype }) => Object.getOwnPropertyNames(prototype))
  .filter((name) => !['constructor', 'h', 'init'].includes(name));

const unreadable = new Proxy(
  {},
  {
    get(_, name) {
      throw new Error(String(name));
    },
  },
);

const HOSTS: Record<string, () => { object?: object; made?: FakeHost[] }> = {
  'no platform': () => ({}),
  'a platform without any operation': () => ({ object: {} }),
  'a platform on which everything fails': () => new FakeHost({}, refuse()),
  'a platform whose operations throw': () =>
    new FakeHost({}, () => {
      throw new Error('platform');
    }),
  'a platform whose members can’t be read': () => ({ object: unreadable }),
};

/** Fires the error event of every advert, as platforms do when they have no advert to show. */
function fireErrors(made: FakeHost[] = []): void {
  for (const advert of made) {
    advert.fire('Error', { errCode: 1 });
    fireErrors(advert.made);
  }
}

const start = (channel: Ad.ChannelClass, host?: object) =>
  startLayer({ channel, shell: false, globals: onEveryPage(host) });

const onEach = (hosts: typeof HOSTS) =>
  CHANNELS.flatMap(([name, channel]) =>
    Object.entries(hosts).map(([host, make]) => [name, host, channel, make] as const),
  );

/**
 * Platform that reports success without a result. Its videos never close, so tests that wait for a video's end can't
 * use it.
 */
const UNTOLD: typeof HOSTS = {
  'a platform that leaves out results': () =>
    new FakeHost({}, (options?: { success?: () => void }) => options?.success?.()),
};

test.each(onEach({ ...HOSTS, ...UNTOLD }))(
  '%s throws no error from any operation on %s',
  async (_name, _host, channel, make) => {
    const faults: string[] = [];
    for (const operation of OPERATIONS) {
      start(channel, make().object);
      const run = (Ad.mainCH() as unknown as Record<string, (...args: unknown[]) => unknown>)[operation];
      for (const args of [[], [() => {}]]) {
        try {
          run.apply(Ad.mainCH(), args);
        } catch (error) {
          if (!UNFINISHED.test((error as Error).message)) faults.push(`${operation}: ${error}`);
        }
      }
    }
    await Promise.resolve();
    expect(faults).toEqual([]);
  },
);

test.each(onEach(HOSTS))(
  '%s ends a video request exactly once on %s',
  async (_name, _host, channel, make) => {
    vi.stubGlobal('queueMicrotask', () => {});
    const host = make();
    const { Global } = start(channel, host.object);
    const end = vi.fn();
    Ad.showVideoAd(end, end);
    fireErrors(host.made);
    for (let time = 0; time < 10; time++) {
      await settle();
      clock.wallClock = () => 10_000 + time * 1000;
      clock.begin();
      clock.runTimers();
    }
    vi.unstubAllGlobals();
    expect([end.mock.calls.length, Global.pause]).toEqual([1, false]);
  },
);

test.each(onEach(HOSTS))(
  '%s answers false to a request for the player’s profile on %s',
  async (_name, _host, channel, make) => {
    start(channel, make().object);
    const answer = vi.fn();
    Ad.getUserInfo(answer);
    await settle();
    expect(answer.mock.calls).toEqual([[false]]);
  },
);
