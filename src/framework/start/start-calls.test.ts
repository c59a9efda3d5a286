import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../../display';
import { host } from '../../engine';
import * as W from '../index';

afterEach(() => {
  vi.unstubAllGlobals();
  Object.assign(stage, { scaleMode: 'fixedwidth', screenMode: 'vertical' });
  stage.setSize(640, 1138);
});

function scale(scaleMode: string, screenMode: string): number {
  Object.assign(stage, { scaleMode, screenMode });
  Object.assign(W.Stage, { _W: 0 });
  stage.setSize(1280, 960);
  const { scale } = W.Stage;
  stage.setSize(320, 320);
  // The scale is computed only once: a later resize doesn't change it.
  expect(W.Stage.scale).toBe(scale);
  return scale;
}

/** Reads the boot data; returns whether the configuration was stored, the save's name and the channel. */
function parse(bootData: object): unknown[] {
  vi.stubGlobal('MediaMetaMap', bootData);
  const main = { p: {} };
  const config = W.M2._p(main);
  return [main.p === config, config.n, W.LM.h];
}

/** Name under which `EnginePluginBridge` registers its component with the plugin's engine. */
function bridge(): unknown {
  const registerComponent = vi.fn();
  host.platform = { engine: { registerComponent } };
  W.EnginePluginBridge.n();
  host.platform = null;
  return registerComponent.mock.lastCall?.[0];
}

test.each<[string, () => unknown, unknown]>([
  ['Stage.scale, upright', () => scale('fixedwidth', 'vertical'), 2],
  ['Stage.scale, across', () => scale('fixedheight', 'horizontal'), 1.5],
  ['Stage.scale, without one', () => scale('noscale', 'horizontal'), 1],
  ['M2._p', () => parse({ boot: { m2: { n: 'save', h: -1 }, rl: [] } }), [true, 'save', -1]],
  ['M2._p without a boot section', () => parse({ bare: { n: 'other', h: 2 } }), [true, 'other', 2]],
  ['M2._p without a channel', () => parse({ bare: { n: 'other' } }), [true, 'other', -1]],
  ['EnginePluginBridge.n', bridge, 'S2'],
  ['Mem.V', () => W.Mem.V(), undefined],
])('W.%s', (_name, call, answer) => {
  expect(call()).toEqual(answer);
});
