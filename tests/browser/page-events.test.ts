import { afterEach, beforeEach, expect, test } from 'vitest';
import { START_VALUES } from '../../src/content/tables/start-values';
import type { UnlockUI } from '../../src/game/modes/home/screens/unlock-ui';
import { Phase } from '../../src/game/modes/phase';
import { levelReward } from '../../src/game/modes/result/level-reward';
import { leavePage, loseContext } from '../../tools/monkey/in-page';
import type { GamePage } from '../../tools/play/game-page';
import { HomePlayer } from '../../tools/play/home-player';
import { isReady } from '../../tools/play/player';
import { closeGame, openReadyGame } from './ready-game';

/** Values that the tests keep in the page for their next steps. */
declare global {
  interface Window {
    /** Draws the current frame again and returns a small copy: red, green, blue and alpha of each pixel. */
    takePicture(): Uint8ClampedArray;
    pictures: Uint8ClampedArray[];
    parts: { visible: boolean }[];
    steered: string[];
  }
}

let game: GamePage;
let player: HomePlayer;
beforeEach(async () => {
  ({ game, player } = await openReadyGame());
});
afterEach(() => closeGame(game));

/** Makes the browser report the page as hidden or visible. */
function turn(page: GamePage['page'], visibility: DocumentVisibilityState): Promise<void> {
  return page.evaluate((state) => {
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibility);
}

test('after a lost graphics context everything is drawn as before', async () => {
  const { page } = game;
  await page.evaluate(() => {
    FGUI.open('res/atlas/fgui/Unlock/Main', null, (screen: UnlockUI) => {
      screen.initData({ rid: 1002, hp: 1, atk: 1 } as unknown as Parameters<UnlockUI['initData']>[0]);
      // Scaled down, so that the soldier on the track stays visible below it.
      screen.node.scaleX = screen.node.scaleY = 0.5;
    });
  });
  await player.until(({ screens }) => screens.length === 2);
  await player.wait(1500);
  await page.evaluate(() => {
    const { stage, BoxNode } = Display;
    const masked = stage.addChild(new BoxNode({ fill: '#ff0000' }));
    const mask = stage.addChild(new BoxNode({ fill: '#ffffff' }));
    masked.order = mask.order = 1000;
    masked.setSize(160, 160);
    mask.setSize(80, 80);
    masked.setMask(mask);
    const preview = UI.root.children[1] as UnlockUI;
    const { main } = W.S3D;
    const soldier = main!.scene3D.children.find(({ name }) => name.includes('Player') || name === 'role')!;
    window.parts = [
      masked,
      preview.children.at(-1)!.node,
      {
        get visible() {
          return soldier.active;
        },
        set visible(on) {
          soldier.active = on;
        },
      },
    ];
    const time = Engine.clock.now;
    Engine.clock.wallClock = () => time;
    window.takePicture = () => {
      Engine.frame.drawing = true;
      playFrames(1);
      Engine.frame.drawing = false;
      const small = document.createElement('canvas');
      [small.width, small.height] = [90, 160];
      const context = small.getContext('2d')!;
      context.drawImage(document.querySelector('canvas')!, 0, 0, 90, 160);
      return context.getImageData(0, 0, 90, 160).data;
    };
  });
  const changed = () =>
    page.evaluate(() => {
      const whole = window.takePicture();
      window.pictures ??= [whole];
      const differing = (a: Uint8ClampedArray, b: Uint8ClampedArray) =>
        a.filter((value, i) => Math.abs(value - b[i]) > 40).length;
      const without = window.parts.map((part) => {
        part.visible = false;
        const picture = window.takePicture();
        part.visible = true;
        return differing(whole, picture);
      });
      return { sinceFirst: differing(whole, window.pictures[0]), without };
    });
  const before = await changed();
  for (const pixels of before.without) expect(pixels).toBeGreaterThan(50);

  await page.evaluate(loseContext);
  const after = await changed();
  expect(after.sinceFirst).toBeLessThan(20);
  for (const pixels of after.without) expect(pixels).toBeGreaterThan(50);
});

test('a run continues where it was after the page was hidden, with the next touch', async () => {
  const { page } = game;
  const lead = async () => {
    await player.touch('touchStart', 180, 480);
    await player.touch('touchMove', 120, 480);
    await player.wait(1000);
    return (await player.look()).way;
  };
  await player.press('btn_start');
  const way = await lead();
  // The finger is lifted while the page is hidden, so no event reports it.
  await page.evaluate(leavePage, 3_600_000);
  await player.wait(500);
  const { way: later, phase } = await player.look();
  expect(phase).toBe(Phase.Running);
  expect(later - way).toBeLessThan(0.5);
  await player.touch('touchEnd');
  expect(await lead()).toBeGreaterThan(later + 5);
});

test('of two open pages, the visible one continues with the progress made in the other', async () => {
  const { page } = game;
  await turn(page, 'hidden');
  const other = await page.context().newPage();
  await other.goto(game.address);
  const winner = await HomePlayer.start(other);
  await winner.until(isReady);
  await other.evaluate(() => Game.HomeUI.instance!.openWinUI());
  await winner.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
  await winner.press('btn_get');
  const won = { level: 2, gold: START_VALUES.gold + levelReward('home', 1, true) };
  expect(await winner.until(isReady)).toMatchObject(won);
  // The older page still tries to save its own values.
  await page.evaluate(() => {
    W.ICache.saveData();
    playFrames(2);
  });
  await turn(other, 'hidden');
  for (const front of [page, other]) {
    const loaded = front.waitForEvent('load');
    await turn(front, 'visible');
    await loaded;
    const again = await HomePlayer.start(front);
    expect(await again.until(isReady)).toMatchObject(won);
    await turn(front, 'hidden');
  }
});

test('a visible page reloads at the next touch after another page has saved', async () => {
  const { page } = game;
  await page.evaluate(() => dispatchEvent(new StorageEvent('storage', { key: W.Cache.storageKey() })));
  const loaded = page.waitForEvent('load');
  // The browser may never confirm a tap on a page that reloads meanwhile.
  page.touchscreen.tap(180, 300).catch(() => {});
  await loaded;
});

test("the player is told once, while the page is visible, that the device can't save", async () => {
  const told = await game.page.evaluate(() => {
    const messages: string[] = [];
    Ad.mainCH().showToast = (text) => void messages.push(text);
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
    Engine.page.set(true);
    W.ICache.saveData();
    messages.push('back');
    Engine.page.set(false);
    for (let i = 0; i < 3; i++) {
      W.ICache.saveData();
      playFrames(2);
    }
    return messages;
  });
  expect(told).toEqual(['back', '进度无法保存，请检查存储空间']);
});

test('a mouse drag ends when the main button is released, even if another one is pressed', async () => {
  const { page } = game;
  await page.evaluate(() => {
    const panel = Display.stage.addChild(new Display.DisplayNode());
    panel.setSize(640, 1138);
    panel.order = 1000;
    window.steered = [];
    const note = (what: string) => () => void window.steered.push(what);
    new W.JsC(panel, null, note('down'), note('up'), note('move'));
  });
  await page.mouse.move(100, 100);
  await page.mouse.down();
  await page.mouse.down({ button: 'right' });
  await page.mouse.up();
  await page.mouse.up({ button: 'right' });
  await page.mouse.move(150, 100);
  await expect.poll(() => page.evaluate(() => window.steered.at(-1))).toBe('up');
  expect(await page.evaluate(() => window.steered[0])).toBe('down');
});

test('the whole game stays visible on a rotated phone, and can be played when it is rotated back', async () => {
  const { page } = game;
  const layout = () =>
    page.evaluate(() => {
      playFrames(1);
      const { left, top, width, height } = document.querySelector('canvas')!.getBoundingClientRect();
      const [home] = UI.root.children;
      return { place: [left, top, width, height], uncovered: home.height - Display.stage.height };
    });
  await page.setViewportSize({ width: 640, height: 360 });
  await expect.poll(layout).toEqual({ place: [200, 0, 240, 360], uncovered: 0 });
  await page.setViewportSize({ width: 360, height: 780 });
  await expect.poll(layout).toEqual({ place: [0, 0, 360, 780], uncovered: 0 });
  await player.press('btn_start');
  expect((await player.look()).phase).toBe(Phase.Running);
});
