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
    /** True if the loading screen covered the level when the level was first drawn; undefined before that. */
    wasCovered: boolean | undefined;
  }
}
interface ToolPage {
  W: { D: { frames: number } };
}

const homeIsOpen = () =>
  'Display' in window && Display.Scene2D.living.some((scene) => scene.url === 'HomeScene.scene');

/** The content security policy that PHONE-APP.md gives for the page. */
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

test('the page starts under a policy that forbids other origins and `eval`', async () => {
  game = await GamePage.open();
  await game.page.route(game.address, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, headers: { ...response.headers(), 'content-security-policy': POLICY } });
  });
  await game.page.goto(game.address);
  await game.page.waitForFunction(homeIsOpen, undefined, { timeout: 30_000 });
  // Runs in a timer: code that a test runs in the page directly isn't subject to the page's policy.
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

test('the player sees an error if a script is missing or the device has no WebGL2', async () => {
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

test('the game starts in a web view of 2018, and an older one shows that it is too old', async () => {
  game = await GamePage.open();
  const { page } = game;
  await page.addInitScript(() => {
    // Removes functions that web views of 2018 lack. `older-web-views.ts` provides those that the scripts need.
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

test('the player sees an error if a script takes too long, and the start continues when it arrives', async () => {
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

test('a loading picture that arrives after the scripts does no harm', async () => {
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
])('a page %s shows an error and can be reloaded', async (_, lost, atOnce) => {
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

test('the first level is already drawn once behind the loading screen, as its first frame is slow', async () => {
  game = await GamePage.open();
  await game.page.addInitScript(() => {
    const { prototype } = WebGL2RenderingContext;
    const { drawElementsInstanced } = prototype;
    // Only meshes are drawn with this function.
    prototype.drawElementsInstanced = function (...values) {
      window.wasCovered ??= Game.LoadingUI.instance !== null;
      drawElementsInstanced.apply(this, values);
    };
  });
  await game.page.goto(game.address);
  await game.page.waitForFunction(() => window.wasCovered !== undefined);
  expect(await game.page.evaluate(() => window.wasCovered)).toBe(true);
});

test('a tool loaded before the game is called in every frame', async () => {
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
  'without a first screen in the settings, the start scene opens (full boot section: %s)',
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

test('every resource has a file that can be loaded', async () => {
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
