import { afterEach, expect, test, vi } from 'vitest';
import { loader } from '../engine';
import { Prefab2D } from './prefab-2d';
import type { TextNode } from './text-node';

const FONT = `info face="Score" size=20
common lineHeight=30 base=24 pages=1
page id=0 file="score.png"
char id=49 x=0 y=0 width=8 height=18 xoffset=1 yoffset=4 xadvance=10 page=0
char id=50 x=8 y=0 width=14 height=18 xoffset=0 yoffset=4 xadvance=15 page=0`;

afterEach(() => vi.restoreAllMocks());

/** Replaces the loader: no file arrives until the test calls the function stored under the file's path. */
function holdLoads(): Map<string, (content: unknown) => void> {
  const loads = new Map<string, (content: unknown) => void>();
  vi.spyOn(loader, 'load').mockImplementation((path, done) => loads.set(path as string, done));
  return loads;
}

const label = (font: string) =>
  new Prefab2D({ type: 'Label', props: { text: '1221', font, fontSize: 40 } }, 'hud/').create() as TextNode;

test('labels of a prefab use the font in its folder once it has loaded, and load it only once', () => {
  const loads = holdLoads();
  const early = [label('score'), label('score')];
  const before = early[0].width;
  expect([...loads.keys()]).toEqual(['hud/score.fnt']);
  loads.get('hud/score.fnt')!(FONT);
  loads.get('hud/score.png')!({ width: 64, height: 32 });
  const changed = label('Arial');
  changed.style = { font: 'score' };
  for (const { width, height } of [...early, label('score'), changed])
    expect([width, height]).toEqual([100, 60]);
  expect(before).not.toBe(100);
  expect(loads.size).toBe(2);
});

test('labels keep the system font if theirs cannot be loaded, and later labels try to load it again', () => {
  const loads = holdLoads();
  const lost = label('lost');
  const { width } = lost;
  loads.get('hud/lost.fnt')!(null);
  expect(lost.width).toBe(width);
  loads.clear();
  label('lost');
  label('Arial').style = { font: 'later' };
  expect([...loads.keys()]).toEqual(['hud/lost.fnt', 'hud/later.fnt']);
});
