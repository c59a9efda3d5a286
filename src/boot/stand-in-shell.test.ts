import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
  vi.resetModules();
});

async function openPage(search: string, shell?: Window['JSBridge']) {
  const window: Pick<Window, 'JSBridge'> = { JSBridge: shell };
  vi.stubGlobal('window', window);
  vi.stubGlobal('location', { search });
  await import('./stand-in-shell');
  return window.JSBridge;
}

test('is only installed with shell=1 in the page address, and never replaces a real app', async () => {
  const real = { exec: vi.fn() };
  expect(await openPage('')).toBeUndefined();
  vi.resetModules();
  expect(await openPage('?shell=1', real)).toBe(real);
});

test('sends the switches from the page address, and always answers asynchronously', async () => {
  vi.useFakeTimers();
  const shell = await openPage('?shell=1&switches={"MainSwitch":1}');
  const replies: unknown[] = [];
  for (const action of ['requestCustomData', 'fetchInterstitialAd', 'toString']) {
    shell!.exec((reply) => replies.push(reply), undefined, 'JSBridgePlugin', action, []);
  }
  expect(replies).toEqual([]);
  vi.runAllTimers();
  const customEvents = [{ eventId: 'MainSwitch', eventSwitch: true, eventValue: 1 }];
  expect(replies).toEqual([{ value: { customEvents } }, {}, {}]);
});
