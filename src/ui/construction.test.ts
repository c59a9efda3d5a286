import { afterEach, expect, test } from 'vitest';
import { clock } from '../engine';
import type { Controller } from './controller';
import { declare } from './field-binding';
import type { ComponentFile, PartFile } from './package-file';
import { packages } from './packages';
import { addPackage, finger, runFrames } from './testing/test-stage';
import type { Transition } from './transition';
import { UIComponent } from './ui-component';
import type { UIObject } from './ui-object';
import { root } from './ui-root';

afterEach(() => {
  for (const screen of [...root.children]) screen.dispose();
});

const component = (parts: PartFile[], more: Partial<ComponentFile> = {}): ComponentFile => ({
  kind: 'component',
  width: 640,
  height: 1138,
  parts,
  ...more,
});
const box = (name: string, more: Partial<PartFile> = {}) =>
  ({ kind: 'box', name, width: 100, height: 100, style: {}, ...more }) as PartFile;
const nested = (name: string, item: string, more = {}): PartFile => ({
  kind: 'component',
  name,
  item,
  ...more,
});

function open(type?: new () => UIComponent): UIComponent {
  const screen = packages.create('Test', 'Main', type)!;
  root.cover(screen);
  return root.add(screen);
}

test('parts are assigned to fields of the same name, with controllers, nested parts and transitions', () => {
  class Inner extends UIComponent {
    label: UIObject | null = null;
  }
  class Screen extends UIComponent {
    ch: Controller[] = [];
    tag: Controller | UIObject | null = null;
    label: UIObject | null = null;
    plain: UIObject | null = null;
    inner: Inner | null = null;
    t0: Transition | null = null;
    absent: UIObject | null = null;
    taken = 5;
    seen: unknown[] = [];
    override onConstruct(): void {
      this.seen = [
        this.label?.parent?.name,
        this.inner?.label !== null,
        this.t0?.name,
        this.width,
        this.parent,
      ];
    }
  }
  const two = { pages: 2 };
  addPackage({
    Plain: component([box('label'), box('tag')], { controllers: [{ name: 'ch', ...two }] }),
    Inner: component([box('label')], { controllers: [{ name: 'ch', ...two }] }),
    Main: component(
      [
        nested('plain', 'Plain'),
        nested('inner', 'Inner'),
        box('label'),
        box('children'),
        box('scroll'),
        box('taken'),
      ],
      {
        controllers: [
          { name: 'ch', ...two },
          { name: 'tag', ...two },
        ],
        transitions: [{ name: 't0', steps: [] }],
      },
    ),
  });
  packages.bind('ui://Test/Inner', Inner);
  packages.bind('ui://Test/Main', Screen);
  const screen = open() as Screen;
  expect(screen.seen).toEqual(['plain', true, 't0', 640, null]);
  expect(screen.ch.map((controller) => controller.pages.length)).toEqual([2, 2]);
  expect(screen.tag).toBe(screen.controllers[1]);
  expect([screen.plain, screen.inner]).toEqual([screen.children[0], screen.children[1]]);
  expect([screen.absent, screen.taken, screen.scroll, screen.children.length]).toEqual([null, 5, null, 6]);
});

test('a part that hides itself during construction stays hidden', () => {
  class Offer extends UIComponent {
    override onConstruct(): void {
      this.visible = false;
    }
  }
  addPackage({ Offer: component([]), Main: component([nested('offer', 'Offer')]) });
  packages.bind('ui://Test/Offer', Offer);
  expect(open().getChild('offer')!.visible).toBe(false);
});

const part = { name: 'new' };
const first = { name: 'first' };
test.each([
  ['a name that is not asked for', { label: null }, 'other', { label: null }],
  ['an empty field', { label: null }, 'label', { label: part }],
  ['a list', { label: [first] }, 'label', { label: [first, part] }],
  ['a filled field', { label: first }, 'label', { label: first }],
])('assigning a part to %s', (_, held, name, after) => {
  declare(held, ['label'], part, name);
  expect(held).toEqual(after);
});

test('pages set visibility and position of parts, and keep moves made by code or a resize', () => {
  addPackage({
    Main: component(
      [
        box('both', { shows: { tag: [1], grade: [0] } }),
        box('mover', { y: 1000, pinY: 'bottom', pages: { tag: { 1: { y: 900, alpha: 0.5 } } } }),
      ],
      {
        controllers: [
          { name: 'tag', pages: ['home', 'run'] },
          { name: 'grade', pages: 2 },
        ],
      },
    ),
  });
  const screen = packages.create('Test', 'Main', UIComponent)!;
  const [both, mover] = screen.children;
  const [tag, grade] = screen.controllers;
  const there = () => [both.node.visible, mover.y, mover.alpha];
  expect(there()).toEqual([false, 1000, 1]);
  screen.height += 200;
  tag.page = 'run';
  expect(there()).toEqual([true, 1100, 0.5]);
  both.visible = false;
  grade.index = 1;
  grade.index = 0;
  expect(both.node.visible).toBe(false);
  tag.page = 'unknown';
  expect([tag.index, ...there()]).toEqual([0, false, 1200, 1]);
});

test('a screen can close itself inside its own click and leaves no timer behind', () => {
  const closed: string[] = [];
  class Banner extends UIComponent {
    override dispose(): void {
      closed.push('banner');
      super.dispose();
    }
  }
  addPackage({
    Button: component([], { as: 'button', width: 200, height: 100 }),
    Banner: component([], { width: 10, height: 10 }),
    Main: component([nested('button', 'Button', { x: 100, y: 100 }), nested('banner', 'Banner')], {
      transitions: [
        { name: 'pulse', auto: true, steps: [{ value: 'alpha', from: 1, to: 0.5, duration: 1 }] },
      ],
    }),
  });
  packages.bind('ui://Test/Banner', Banner);
  const waiting = clock.pending;
  const screen = open(UIComponent);
  const button = screen.getChild('button')!;
  button.on('click', screen, () => screen.dispose());
  finger.down(150, 150);
  runFrames(200);
  expect([button.squeeze < 1, screen.alpha < 1]).toEqual([true, true]);
  finger.up(150, 150);
  runFrames(32);
  expect([screen.disposed, root.children.length, closed]).toEqual([true, 0, ['banner']]);
  expect(clock.pending).toBe(waiting);
});

test('a part that fades in by itself starts invisible, even if its screen opens late in a frame', () => {
  const transitions = [
    {
      name: 'fade',
      auto: true,
      times: 1,
      steps: [{ part: 'main', value: 'alpha', from: 0, to: 1, duration: 0.2 }],
    },
  ] satisfies ComponentFile['transitions'];
  addPackage({ Main: component([box('main')], { transitions }) });
  const main = open().getChild('main')!;
  const before = main.alpha;
  runFrames(300);
  expect([before, main.alpha]).toEqual([0, 1]);
});

test('parts at the top move down on long phones, clear of the camera', () => {
  addPackage({ Main: component([box('level', { y: 60, pinY: 'camera' })]) });
  const screen = packages.create('Test', 'Main', UIComponent)!;
  const places = [1250, 1387, 1400, 960].map((height) => {
    screen.height = height;
    return screen.children[0].y;
  });
  expect(places).toEqual([60, 100, 100, 60]);
});

test('the length of a bar shows its value, clamped, also after the bar was stretched', () => {
  addPackage({
    Bar: component([box('bar', { width: 90, pinX: 'both' })], { as: 'bar', width: 100, height: 20 }),
    Main: component([nested('progress', 'Bar', { width: 200, value: 50 })]),
  });
  const bar = packages.create('Test', 'Main', UIComponent)!.getChild('progress') as UIComponent & {
    value: number;
  };
  const length = (value: number) => {
    bar.value = value;
    return bar.children[0].width;
  };
  expect(bar.children[0].width).toBe(95);
  expect([length(102), length(-1), length(50)]).toEqual([190, 0, 95]);
});

test('a part whose item is missing is an error that names the item', () => {
  addPackage({ Main: component([nested('button', 'Gone')]) });
  expect(() => packages.create('Test', 'Main')).toThrow('Gone');
  expect(packages.create('Test', 'Other')).toBeNull();
});
