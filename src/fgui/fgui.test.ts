import { beforeEach, expect, test, vi } from 'vitest';
import { loader, sounds } from '../engine';
import { packPackage, root, UIComponent } from '../ui';
import { runFrames } from '../ui/testing/test-stage';
import * as FGUI from '.';

const PATH = 'ui/Test/Main';
let arrive: (() => void) | null;

beforeEach(() => {
  FGUI.closeAll();
  loader.request = (_url, _form, done) => {
    const items = { Main: { kind: 'component', width: 100, height: 50 } as const };
    arrive = () =>
      done(Uint8Array.from(packPackage({ layout: { name: 'Test', items }, atlases: [] })).buffer);
  };
});

test('a screen opens only once, even if it is requested again while its package is loading', () => {
  const opened = vi.fn();
  FGUI.open(PATH, null, opened);
  FGUI.open(PATH, null, opened);
  runFrames(16);
  arrive?.();
  runFrames(80);
  expect([opened.mock.calls.length, root.children.length]).toEqual([1, 1]);
  expect([root.children[0].width, root.children[0].height]).toEqual([root.width, root.height]);
  FGUI.open(PATH, null, opened, true);
  expect([opened.mock.calls.length, root.children.length]).toEqual([2, 2]);
  FGUI.close(PATH);
  expect([root.children.length, FGUI.exists(PATH)]).toEqual([0, false]);
  FGUI.show(PATH, null, null, 10, 0);
  expect(root.children[0].x).toBe((root.width - 100) / 2 + 10);
});

test('a screen that cannot be created does not stop other screens of its package from opening', () => {
  const errors = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {});
  const opened = vi.fn();
  FGUI.open('other/Test/Gone', null, opened);
  FGUI.open('other/Test/Main', null, opened);
  runFrames(16);
  arrive?.();
  runFrames(80);
  expect([opened.mock.calls.length, errors.mock.calls.length]).toEqual([1, 1]);
  errors.mockRestore();
});

test('paths are split into package, component and folder; invalid ones throw an error', () => {
  expect(FGUI.split('loading/Loading/Main')).toEqual(['Loading', 'Main', 'loading/Loading']);
  expect(() => FGUI.split('Main')).toThrow('Main');
  expect(() => FGUI.create('ui/Test/Other')).toThrow('和是否在编辑器中设置为导出');
  expect(FGUI.exists('ui/Never/Main')).toBe(false);
  const loaded = vi.fn();
  FGUI.load(PATH, null, loaded);
  FGUI.load([PATH], null, loaded);
  expect(loaded.mock.calls).toEqual([[['Test', 'Main']], [[['Test', 'Main']]]]);
});

test('a click plays its sound, then calls the listener with its argument', () => {
  const log: unknown[] = [];
  vi.spyOn(sounds, 'play').mockImplementation((url) => void log.push(url));
  FGUI.services.soundAddress = (id) => `sound ${id}`;
  const button = new UIComponent();
  FGUI.onClick(button, null, (args) => log.push(args), [1]);
  FGUI.onClick(button, null, (args) => log.push(args), [2], null);
  button.fire('click');
  expect(log).toEqual(['sound 50000', [1], [2]]);
});
