import { expect, test } from 'vitest';
import { findHost } from './host';

const app = (platform = 'android') => ({ getSystemInfoSync: () => ({ platform }) });
const none = { name: '', ios: false, quickGame: false, honor: false, jd: false };

test('each app is detected by its user agent and its globals', () => {
  const rows: [string, Record<string, unknown>, Partial<ReturnType<typeof findHost>>][] = [
    ['Mozilla/5.0 Safari', {}, none],
    ['Mozilla/5.0 Safari', { wx: app('iOS') }, none],
    ['MicroMessenger MiniGame', { wx: app('iOS 17'), qq: app() }, { ...none, name: 'wx', ios: true }],
    ['', { tt: app(), qg: app() }, { ...none, name: 'tt' }],
    ['MiniGame Honor', { qg: app(), jd: app() }, { ...none, name: 'qg', quickGame: true, honor: true }],
    ['MiniGame', { wx: app(), jd: app('ios') }, { ...none, name: 'jd', ios: true, jd: true }],
    ['', { my: {} }, { ...none, name: 'my', lacksRanges: true, lacksWebGL2: false }],
    ['', { my: app('iOS') }, { ...none, name: 'my', ios: true, lacksRanges: false }],
    ['', { bl: app('iOS') }, { ...none, name: 'bl', ios: true, lacksWebGL2: true }],
    ['', { bl: { getSystemInfoSync: () => JSON.parse('') } }, { ...none, name: 'bl' }],
  ];
  for (const [userAgent, globals, expected] of rows) {
    const found = findHost(userAgent, globals);
    expect(found).toMatchObject(expected);
    expect(found.platform).toBe(globals[found.name] ?? null);
  }
});
