import { beforeEach, expect, test, vi } from 'vitest';
import { type BoxNode, DisplayNode, Scene2D, stage } from '../../display';
import { clock, loader } from '../../engine';
import { holdClock, passTime } from '../../engine/testing/held-clock';
import { ResourceRegistry } from '../resources/resource-registry';
import { LoadingDots } from './loading-dots';
import { loadingViews } from './loading-views';
import { SceneOpener as S2D } from './scene-opener';

holdClock();

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  loader.put('A.scene', { type: 'Scene', props: {} });
  loader.put('B.scene', { type: 'Scene', props: {} });
  ResourceRegistry.i1({ m2: {}, rl: [], sub: { spc: [3, 'a', 'res/a/'], spnl: [['A.scene', 'a']] } });
  loadingViews.close(true);
  for (const scene of [...Scene2D.living]) scene.close();
});

const shown = () => stage.children.map((node) => node.name);

test('a loading view covers the stage only if something has to be loaded', () => {
  const seen: string[] = [];
  const options = {
    spm: 2,
    twcb: () => seen.push(`up ${shown()}`),
    scb: () => seen.push('open'),
  };
  S2D.oS('A.scene', options);
  expect([seen, shown()]).toEqual([[], ['2_1']]);
  passTime(300);
  expect(seen).toEqual(['up 2_1', 'open']);
  passTime(10);
  passTime(150);
  expect(stage.children[0].alpha).toBeCloseTo(0.5);
  passTime(150);
  expect(shown()).toEqual([]);
  seen.length = 0;
  S2D.oS('A.scene', { ...options, reload: true });
  expect([seen, shown()]).toEqual([['up ', 'open'], []]);
});

test('a loading view that is shown again before it fades out stays, and fits a larger stage', () => {
  S2D.showSplash(2, null, () => {}, undefined, true);
  passTime(300);
  S2D.closeSplash();
  stage.resize(640, 1300);
  S2D.showSplash(2, null, () => {}, undefined, true);
  for (let i = 0; i < 5; i++) passTime(200);
  const [view] = stage.children;
  expect([shown(), view.alpha, view.children[0].height]).toEqual([['2_1'], 1, 1300]);
});

test('a failed scene removes its loading view, and two scenes that load at once both open', () => {
  loader.request = (_url, _form, done) => done(null);
  loader.furtherTries = 0;
  S2D.oS('missing.scene', { spm: 1, spbm: true, spf: false });
  expect(shown()).toEqual(['1_1']);
  passTime(10);
  expect([shown(), clock.pending]).toEqual([[], 0]);

  S2D.oS('A.scene', { spm: 2, spbm: true });
  S2D.oS('B.scene', { spm: 1, spbm: true });
  passTime(300);
  expect(Scene2D.living.map((scene) => scene.url)).toEqual(['A.scene', 'B.scene']);
});

test('a dialog grows over a dark background, and shrinks before it closes', () => {
  const scene = new Scene2D();
  scene.open();
  S2D.popDialog(scene);
  passTime(10);
  expect([scene.scaleX, scene.alpha]).toEqual([0.6, 0]);
  passTime(300);
  const mask = scene.getChildByName('dialog_mask') as BoxNode;
  expect([scene.scaleX, scene.alpha, mask.alpha]).toEqual([1, 1, 0.75]);
  S2D.closeDialog(scene, { dtw: 1 });
  passTime(10);
  passTime(1);
  expect(scene.scaleX).toBeCloseTo(1, 1);
  passTime(280);
  expect([scene.scaleX < 0.9, scene.children.length, scene.destroyed]).toEqual([true, 1, false]);
  passTime(20);
  expect(scene.destroyed).toBe(true);
});

test('the loading bars move in a wave until they are stopped', () => {
  const dots = new DisplayNode().addScript(LoadingDots);
  for (let i = 0; i < 3; i++) passTime(100);
  const heights = dots.items.map((item) => item.scaleY);
  expect(heights[0]).toBeLessThan(heights[1]);
  expect(heights.slice(3)).toEqual([1, 1]);
  for (let i = 0; i < 20; i++) passTime(100);
  expect(dots.items[0].scaleY).toBeLessThan(1);
  dots.stop();
  expect(clock.pending).toBe(0);
});
