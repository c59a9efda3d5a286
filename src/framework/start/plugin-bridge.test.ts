import { afterEach, expect, test } from 'vitest';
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

test('the plugin’s engine is made ready step by step, and its own work is silenced', async () => {
  Object.assign(EnginePluginBridge.addresses, { prefix: 'p/', modules: ['a', 'b'], resources: ['c'] });
  const { steps, components, engine } = fakeApp();
  await EnginePluginBridge.m();
  expect(steps).toEqual(['settings p/', 'module a', 'module b', 'main 720 1280', 'resource c', 'add scene']);
  new components[0]().onStart();
  engine.systems.draw();
  expect(steps.slice(6)).toEqual(['start']);
});

test('it fails without an app, with a step that fails, and with one that never ends', async () => {
  await expect(EnginePluginBridge.m()).rejects.toThrow('No app');
  fakeApp({ loadSettings: () => Promise.reject(new Error('gone')) });
  await expect(EnginePluginBridge.m()).rejects.toThrow('gone');
  fakeApp({ createMain: () => new Promise(() => {}) });
  const waiting = EnginePluginBridge.m();
  passTime(30_000);
  await expect(waiting).rejects.toThrow('does not answer');
});
