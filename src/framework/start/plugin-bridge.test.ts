import { afterEach, expect, test, vi } from 'vitest';
import { host } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { EnginePluginBridge } from './plugin-bridge';

holdClock();
afterEach(() => {
  host.platform = null;
});

function fakeApp(change: object = {}) {
  const steps: string[] = [];
  const note =
    (name: string, answer?: unknown) =>
    async (...args: unknown[]) => {
      steps.push([name, ...args].join(' '));
      return answer;
    };
  const components: (new () => { onStart(): void })[] = [];
  const engine = {
    systems: { draw: () => steps.push('drawn') },
    ownSystems: undefined as Record<string, () => void> | undefined,
    registerComponent: (_name: string, type: (typeof components)[0]) => components.push(type),
    start: () => steps.push('start'),
    loadSettings: note('settings'),
    loadModule: note('module'),
    createMain: note('main', { add: (resource: string) => steps.push(`add ${resource}`) }),
    loadResource: note('resource', 'scene'),
    ...change,
  };
  host.platform = { loadPlugin: async () => () => engine };
  return { steps, components, engine };
}

test('the plugin’s engine is started step by step, and its own functions are switched off', async () => {
  Object.assign(EnginePluginBridge.addresses, { prefix: 'p/', modules: ['a', 'b'], resources: ['c'] });
  const { steps, components, engine } = fakeApp();
  await EnginePluginBridge.m();
  await vi.waitFor(() => expect(steps).toHaveLength(6));
  expect(steps).toEqual(['settings p/', 'module a', 'module b', 'main 720 1280', 'resource c', 'add scene']);
  new components[0]().onStart();
  engine.systems.draw();
  expect(steps.slice(6)).toEqual(['start']);
  engine.ownSystems?.draw();
  expect(steps.slice(7)).toEqual(['drawn']);
});

test('the start doesn’t wait for the last resources, and failed ones are only logged', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  EnginePluginBridge.addresses.resources = ['c', 'd'];
  const lost = new Error('lost');
  const loadResource = (name: string) => (name === 'c' ? Promise.reject(lost) : new Promise(() => {}));
  fakeApp({ loadResource });
  await EnginePluginBridge.m();
  await vi.waitFor(() => expect(error).toHaveBeenCalledWith(lost));
});

test('the start fails without an app, if a step fails, or if a step never ends', async () => {
  await expect(EnginePluginBridge.m()).rejects.toThrow('No app');
  fakeApp({ loadSettings: () => Promise.reject(new Error('gone')) });
  await expect(EnginePluginBridge.m()).rejects.toThrow('gone');
  fakeApp({ createMain: () => new Promise(() => {}) });
  const waiting = EnginePluginBridge.m();
  passTime(30_000);
  await expect(waiting).rejects.toThrow('does not answer');
});
