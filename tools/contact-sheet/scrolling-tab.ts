import { pointers, start } from '../../src/display';
import { type ComponentFile, type ListPart, type PartFile, packages, root, type UIList } from '../../src/ui';
import { fitWindow, holdTime, nextPicture, play } from './held-time';
import { entry, type Tab } from './tab';

/** Position and size of the lists in stage units. */
const VIEW = { x: 40, y: 40, width: 560, height: 880 };
const COLORS = ['#ff6b6b', '#ffb03a', '#ffe14d', '#5ecb6b', '#4aa8ff', '#9b7bff'];

const box = (name: string, width: number, height: number, fill: string, more = {}): PartFile => ({
  kind: 'box',
  name,
  width,
  height,
  style: { fill, corner: 12 },
  ...more,
});
const label = (text: string, width: number, height: number, more = {}): PartFile => ({
  kind: 'text',
  name: 'title',
  text,
  width,
  height,
  look: { size: 34, color: '#ffffff', align: 'center', valign: 'middle' },
  ...more,
});
const component = (width: number, height: number, ...parts: PartFile[]): ComponentFile => ({
  kind: 'component',
  width,
  height,
  parts,
});
const gap = (words: string, fill: string) =>
  component(
    VIEW.width,
    90,
    box('ground', VIEW.width, 90, fill, { pinY: 'both' }),
    label(words, VIEW.width, 90, { pinY: 'both' }),
  );

const list = (more: Partial<ListPart> = {}): PartFile => ({
  kind: 'list',
  name: 'list',
  item: 'Row',
  gapX: 12,
  gapY: 12,
  scroll: { axis: 'y', header: { item: 'Header' }, footer: { item: 'Footer' }, barY: 'Bar' },
  ...VIEW,
  ...more,
});
const screen = (part: PartFile) =>
  component(640, 960, box('ground', VIEW.width, VIEW.height, '#1c2f55', { x: VIEW.x, y: VIEW.y }), part);

const ITEMS: Record<string, ComponentFile> = {
  Row: component(VIEW.width, 160, box('ground', VIEW.width, 160, '#ffffff'), label('', VIEW.width, 160)),
  Card: component(170, VIEW.height, box('ground', 170, VIEW.height, '#ffffff'), label('', 170, VIEW.height)),
  Header: gap('header', '#3c5c9c'),
  Footer: gap('footer', '#3c5c9c'),
  Bar: component(14, 14, box('grip', 14, 14, '#ffffff', { alpha: 0.8 })),
  Long: screen(list()),
  Endless: screen(list({ item: 'Card', layout: 'row', scroll: { axis: 'x', loop: true, barX: 'Bar' } })),
};

const drag = (x: number, y: number) => {
  const at = (way: number) => {
    const { innerWidth } = window;
    const [clientX, clientY] = [320 + x * way, 250 + y * way].map((units) => (units * innerWidth) / 640);
    return { pointerId: 1, pointerType: 'touch', clientX, clientY, pageX: clientX, pageY: clientY };
  };
  pointers.down(at(0));
  for (let step = 1; step <= 20; step++) {
    play();
    pointers.move(at(step / 20));
  }
  return () => pointers.up(at(1));
};

/** States to show: name, layout, number of entries, and what is done to the list before the picture is taken. */
const STATES: [name: string, item: string, count: number, act?: (list: UIList) => void][] = [
  ['at rest', 'Long', 8],
  ['pulled', 'Long', 8, () => void drag(0, 200)],
  ['header locked', 'Long', 8, ({ scroll }) => scroll!.lockHeader(90)],
  [
    'footer locked',
    'Long',
    8,
    ({ scroll }) => {
      for (let way = 0; way < 3; way++) drag(0, -200)();
      play(1000);
      scroll!.lockFooter(90);
    },
  ],
  ['footer below short content', 'Long', 2, ({ scroll }) => scroll!.lockFooter(90)],
  ['looped', 'Endless', 6, () => drag(200, 0)()],
];

/** Shows all features of scroll panes. The game uses few of them, so the test layouts are defined here. */
export const scrollingTab: Tab = {
  name: 'scrolling',
  async show(area, query) {
    const canvas = document.createElement('canvas');
    const width = Number(query.get('width') ?? 240);
    holdTime();
    await start(canvas);
    fitWindow(width, (width * 960) / 640);
    packages.add({ name: 'Scrolling', items: ITEMS });
    for (const [name, item, count, act] of STATES) {
      const shown = root.add(packages.create('Scrolling', item)!);
      const scrolled = shown.getChild('list') as UIList;
      scrolled.renderer = (at, row) => {
        row.text = String(at + 1);
        (row as typeof shown).getChild('ground')!.color = COLORS[at % COLORS.length];
      };
      scrolled.count = count;
      act?.(scrolled);
      if (name !== 'pulled') play(1000);
      entry(area, name, nextPicture(canvas));
      pointers.up({ pointerId: 1, pointerType: 'touch', clientX: 0, clientY: 0, pageX: 0, pageY: 0 });
      shown.dispose();
    }
  },
};
