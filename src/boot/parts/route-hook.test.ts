import { beforeEach, expect, test, vi } from 'vitest';
import type { ShellBridge } from '../../engine';
import { hookBridge } from './route-hook';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

test.each([
  ['toastPlugin', 'getFor', 'JSBridgePlugin'],
  ['toastPlugin', 'showToast', 'toastPlugin'],
  ['JSBridgePlugin', 'getFor', 'JSBridgePlugin'],
])('%s.%s reaches the app as %s', (service, action, reached) => {
  const calls: unknown[][] = [];
  const exec: ShellBridge['exec'] = (success, failure, ...call) => {
    calls.push(call);
    success?.('yes');
    failure?.('no');
  };
  const bridge = { exec };
  hookBridge(bridge);
  const [success, failure] = [vi.fn(), vi.fn()];
  bridge.exec(success, failure, service, action, [1]);
  bridge.exec(undefined, undefined, service, action, []);
  expect(calls).toEqual([
    [reached, action, [1]],
    [reached, action, []],
  ]);
  expect(success).toHaveBeenCalledWith('yes');
  expect(failure).toHaveBeenCalledWith('no');
});

test('nothing changes on a page without the phone app', () => {
  hookBridge(undefined);
  const bare = {} as ShellBridge;
  hookBridge(bare);
  expect(bare).toEqual({});
});
