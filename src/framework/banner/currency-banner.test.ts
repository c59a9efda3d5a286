import { beforeEach, expect, test } from 'vitest';
import { currencyBanner } from '../../content/atlases/prefabs';
import { type DisplayNode, stage, type TextNode } from '../../display';
import { clock, loader } from '../../engine';
import { BannerFacade } from './banner-facade';
import { BannerMBomb } from './currency-banner';

let time = 1000;
let gold = 500;

function play(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) {
    time += 10;
    clock.begin();
    clock.runTimers();
    clock.runLater();
  }
}

beforeEach(() => {
  clock.wallClock = () => time;
  loader.furtherTries = 0;
  loader.request = (url, _form, done) => done(url.endsWith('.prefab') ? currencyBanner : {});
});

const part = (name: string, node: DisplayNode = stage): DisplayNode | undefined =>
  node.children.find((child) => child.name === name) ??
  node.children.map((child) => part(name, child)).find(Boolean);

test('coins burst, fly to the banner, and the amount counts up when they land', () => {
  BannerFacade.show(stage);
  BannerFacade.flyMul({ x: 0, y: 0 });
  expect(BannerFacade.bm).toBeNull();
  BannerFacade.init({ _C: { getGold: () => gold }, pos: { x: 100, y: 50 } });
  BannerFacade.show(stage);
  play(100);
  const label = part('num') as TextNode;
  const zone = part('zone_fly')!;
  expect(label.text).toBe('500');
  gold = 900;
  BannerFacade.flyOne({ x: 300, y: 600 }, { fd: 500, fh: 80 });
  const coin = zone.children[0];
  const start = { x: coin.x, y: coin.y };
  play(250);
  // Halfway, the coin is at the top of its arc: 80 (`fh`) away from the straight line to the target.
  expect(Math.hypot(coin.x - start.x / 2, coin.y - start.y / 2)).toBeCloseTo(80, 0);
  play(300);
  expect(coin.destroyed).toBe(true);
  expect(Number(label.text)).toBeLessThan(900);
  play(1100);
  expect(label.text).toBe('900');
  BannerFacade.flyMul({ x: 300, y: 600 }, BannerMBomb.Eliminate, 8);
  BannerFacade.flyMul({ x: 300, y: 600 });
  expect(zone.children).toHaveLength(40);
  play(4000);
  expect([zone.children.length, clock.pending]).toEqual([0, 0]);
});
