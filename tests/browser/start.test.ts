import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, expect, test } from 'vitest';
import { pageFolder } from '../../tools/build';
import { GamePage } from '../../tools/play/game-page';

let game: GamePage;
afterEach(() => game.close());

declare global {
  interface Window {
    MediaMetaMap: object;
    /** The first screen lay over the first picture of the level. */
    wasCovered: boolean | undefined;
  }
}
interface ToolPage {
  W: { D: { frames: number } };
}

const homeIsOpen = () =>
  'Display' in window && Display.Scene2D.living.some((scene) => scene.url === 'HomeScene.scene');

/** As the README gives it. */
const POLICY = "default-src 'self'; style-src 'self' 'unsafe-inline'; img-src 'self' blob: data:";

test.each(['', 'loading/Loading_atlas_qp1ajk.png', 'loading/Loading.bin', 'sh.bin'])(
  'a cold start reaches the Home scene without "%s"',
  async (missing) => {
    game = await GamePage.open();
    if (missing) await game.page.route(`**/${missing}`, (route) => route.abort());
    await game.page.goto(`${game.address}?shell=1`);
    await game.page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
    expect(game.errors).toEqual([]);
    expect(await game.page.locator('#start-error').count()).toBe(0);
  },
);

test('the page starts under a policy that allows nothing from elsewhere and no code from texts', async () => {
  game = await GamePage.open();
  await game.page.route(game.address, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, headers: { ...response.headers(), 'content-security-policy': POLICY } });
  });
  await game.page.goto(game.address);
  await game.page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  // In a timer: what a test runs in the page itself is free of its policy.
  const refused = await game.page.evaluate(
    () =>
      new Promise((tell) =>
        setTimeout(() => {
          try {
            tell(new Function('return false')());
          } catch {
            tell(true);
          }
        }),
      ),
  );
  expect(refused).toBe(true);
  expect(game.errors).toEqual([]);
});

test('a script that is missing, or a device without WebGL2, is told to the player', async () => {
  game = await GamePage.open();
  await game.page.route('**/js/*-framework.js', (route) => route.abort());
  await game.page.goto(game.address);
  await game.page.locator('#start-error').waitFor();
  await game.page.unroute('**/js/*-framework.js');
  await game.page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await game.page.goto(game.address);
  await game.page.locator('#start-error', { hasText: 'WebGL2' }).waitFor();
});

test('a web view that knows nothing newer than 2018 starts the game, and an older one is told so', async () => {
  game = await GamePage.open();
  const { page } = game;
  await page.addInitScript(() => {
    // For what the scripts ask for of these, `older-web-views.ts` stands in.
    const later: [object, string][] = [
      [window, 'AggregateError FinalizationRegistry WeakRef queueMicrotask structuredClone'],
      [Object, 'fromEntries groupBy hasOwn'],
      [Promise, 'allSettled any try withResolvers'],
      [Array.prototype, 'at findLast findLastIndex flat flatMap toReversed toSorted toSpliced with'],
      [String.prototype, 'at matchAll replaceAll'],
      [TextMetrics.prototype, 'actualBoundingBoxAscent actualBoundingBoxDescent'],
    ];
    for (const [place, names] of later)
      for (const name of names.split(' ')) Reflect.deleteProperty(place, name);
  });
  await page.goto(game.address);
  await page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  expect(game.errors).toEqual([]);
  await page.route('**/loading-image.js', (route) =>
    route.fulfill({ body: 'newer syntax', contentType: 'text/javascript' }),
  );
  await page.goto(game.address);
  await page.locator('#start-error', { hasText: 'too old' }).waitFor();
});

test('a script that falls silent is told to the player, and the start goes on when it comes', async () => {
  game = await GamePage.open();
  const { page } = game;
  await page.clock.install();
  let answer = () => {};
  await page.route('**/js/*-framework.js', async (route) => {
    await new Promise<void>((come) => {
      answer = come;
    });
    await route.continue();
  });
  await page.goto(game.address, { waitUntil: 'commit' });
  await page.waitForFunction(() => 'UI' in window);
  await page.clock.fastForward(30_000);
  const panel = page.getByText('重试 / Try again');
  await panel.waitFor();
  answer();
  await page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  expect([await panel.count(), game.errors]).toEqual([0, []]);
});

test('a loading picture that comes after the scripts disturbs nothing', async () => {
  game = await GamePage.open();
  const { page } = game;
  await page.route('**/loading/*.png', async (route) => {
    await page.waitForFunction(() => 'MediaMetaMap' in window);
    await route.continue();
  });
  await page.goto(game.address, { waitUntil: 'commit' });
  await page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  expect(await page.evaluate(() => [Object.keys(window.MediaMetaMap), document.images.length])).toEqual([
    ['boot', 'ls3', 'il5', 'psh6', 'fc7'],
    0,
  ]);
  expect(game.errors).toEqual([]);
});

test.each([
  ['without its first script', 'start-page', true],
  ['without any script', '*', false],
])('a page %s tells the player by itself', async (_, lost, atOnce) => {
  game = await GamePage.open();
  await game.page.route(`**/${lost}.js`, (route) => route.abort());
  await game.page.goto(game.address);
  const link = game.page.getByText('重试 / Try again');
  expect(await link.isVisible()).toBe(atOnce);
  await game.page.evaluate(() => {
    for (const animation of document.getAnimations()) animation.finish();
  });
  expect(await link.isVisible()).toBe(true);
  await game.page.unroute(`**/${lost}.js`);
  await link.click();
  await game.page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  expect(await link.count()).toBe(0);
});

test('the first level is drawn before it is uncovered: its first picture takes long', async () => {
  game = await GamePage.open();
  await game.page.addInitScript(() => {
    const { prototype } = WebGL2RenderingContext;
    const { drawElementsInstanced } = prototype;
    // Meshes only are drawn so.
    prototype.drawElementsInstanced = function (...values) {
      window.wasCovered ??= Game.LoadingUI.instance !== null;
      drawElementsInstanced.apply(this, values);
    };
  });
  await game.page.goto(game.address);
  await game.page.waitForFunction(() => window.wasCovered !== undefined);
  expect(await game.page.evaluate(() => window.wasCovered)).toBe(true);
});

test('a tool that was there before the game watches its frames', async () => {
  game = await GamePage.open();
  await game.page.addInitScript(() => {
    const tool = { frames: 0, _UP: () => tool.frames++ };
    Object.assign(window, { W: { D: tool } });
  });
  await game.page.goto(game.address);
  await game.page.waitForFunction(() => (window as unknown as ToolPage).W.D.frames > 1);
  expect(game.errors).toEqual([]);
});

test.each([true, false])(
  'a start without a first screen opens the start scene (boot section: %s)',
  async (whole) => {
    game = await GamePage.open();
    const take = whole ? 'MediaMetaMap = {}; ___();' : 'delete MediaMetaMap.boot;';
    const body = `${take} new W.M2(Game.GameConfig)`;
    await game.page.route('**/run-game.js', (route) =>
      route.fulfill({ body, contentType: 'text/javascript' }),
    );
    await game.page.goto(game.address);
    await game.page.waitForFunction(
      () => 'Display' in window && Display.Scene2D.living.some((scene) => scene.url === 'LoadingScene.scene'),
    );
    expect(game.errors).toEqual([]);
  },
);

test('every resource has its file, and loads', async () => {
  game = await GamePage.open();
  await game.page.goto(game.address);
  await game.page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  const paths = await game.page.evaluate(() =>
    W.LM.ids().map((id) => {
      const path = W.LM.Res(id);
      return [id, path && (W.LM.fm?.[path] ?? path)] as const;
    }),
  );
  const files = paths.filter(([, path]) => path);
  expect(files.filter(([, path]) => !existsSync(join(pageFolder, path!)))).toEqual([]);
  const failed = await game.page.evaluate(
    async (ids) => {
      const made = await Promise.all(ids.map((id) => W.LM.c(id)));
      return ids.filter((_, i) => made[i] === null);
    },
    files.map(([id]) => id),
  );
  expect(failed).toEqual([]);
});
