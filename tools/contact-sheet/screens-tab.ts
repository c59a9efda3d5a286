import * as Ad from '../../src/ads';
import { bootSection } from '../../src/content/boot-data/boot-section';
import { loadFont, stage, start } from '../../src/display';
import { loader } from '../../src/engine';
import * as FGUI from '../../src/fgui';
import * as W from '../../src/framework';
import { startSpace } from '../../src/framework/scenes/space-picture';
import { CacheData } from '../../src/game/data/cache-data';
import { ScreenBinders } from '../../src/game/screens/screen-binders';
import { Global } from '../../src/game/settings/global';
import { Param } from '../../src/game/settings/param';
import { SwitchM0 } from '../../src/game/settings/switch-m0';
import { bindAllScreens } from '../../src/game/start/bind-all-screens';
import { startDay } from '../../src/game/start/new-day';
import { startNewPlayer } from '../../src/game/testing/new-player';
import { fitWindow, holdTime, nextPicture, play } from './held-time';
import { VIEWS, type View } from './screen-views';
import { entry, type Tab } from './tab';

/** Heights in stage units: of a wide phone, of the phone that layouts are designed for, and of a tall one. */
const HEIGHTS = [960, 1138, 1387];
/** Font that screens use for numbers. No screen class refers to it, so it is loaded separately. */
const FONTS = 'res/atlas/fgui_main/Font/white';
const components = Object.values(ScreenBinders).flatMap((binders) =>
  (Object.values(binders) as { Path?: string }[]).flatMap(({ Path }) => Path ?? []),
);
const screens = components.filter((path) => /\/(Main|Trans)$/.test(path));
/** Milliseconds after which a screen's opening animation has ended. */
const SETTLED = 1200;
/** Number of checks in a row without a pending file, after which loading counts as complete. */
const QUIET = 8;

/**
 * Shows every screen in all its views, at three heights. Query parameters:
 * - `name`: packages to show, separated by commas
 * - `page`: name of the only view to show
 * - `height`: heights in stage units instead of the usual ones, separated by commas
 * - `width`: width of the pictures in pixels
 * - `time`: milliseconds between the opening of a screen and its picture
 */
export const screensTab: Tab = {
  name: 'screens',
  async show(area, query) {
    const canvas = document.createElement('canvas');
    const width = Number(query.get('width') ?? 160);
    const heights = query.get('height')?.split(',').map(Number) ?? HEIGHTS;
    const names = query.get('name')?.split(',');
    await startGameParts(canvas);
    for (const path of screens) {
      const [name, item] = FGUI.split(path);
      if (names && !names.includes(name)) continue;
      for (const view of VIEWS[`${name}/${item}`] ?? [{}]) {
        if (query.has('page') && view.page !== query.get('page')) continue;
        for (const height of heights) {
          fitWindow(width, (height * width) / 640);
          await open(path, view, Number(query.get('time') ?? SETTLED));
          entry(area, [name, view.page, height].filter(Boolean).join(' '), nextPicture(canvas));
          FGUI.closeAll();
          play(100);
        }
      }
    }
  },
};

/** Starts the parts of the game that screens need: display, 3D, pools, tables and a new player. */
async function startGameParts(canvas: HTMLCanvasElement): Promise<void> {
  holdTime();
  await start(canvas);
  stage.color = '#7cc7ff';
  countFiles();
  setInterval(() => play(), 5);
  W.Sh.IS();
  startSpace();
  W.LM.init(bootSection('sheet'));
  W.Mem.initPools();
  startNewPlayer();
  startDay(CacheData, W.ICache);
  Object.assign(Ad.Var, { _Param: Param, _SwitchM0: SwitchM0, _Global: Global });
  Ad.init(Ad.AndroidKs, { touch_video: false });
  await new Promise<void>((done) => loadFont('Game', 'fonts/game.otf', () => done()));
  bindAllScreens();
  await new Promise<void>((done) => FGUI.load([FONTS, ...components], null, () => done()));
}

async function open(path: string, { dress }: View, time: number): Promise<void> {
  FGUI.open(path, null, (screen) => dress?.(screen as never));
  play();
  await allFiles();
  play(time);
  // Waits for files that the screen requested only during `play`.
  await allFiles();
}

let awaited = 0;

function countFiles(): void {
  const { request } = loader;
  loader.request = (url, form, done) => {
    awaited += 1;
    request(url, form, (content) => {
      awaited -= 1;
      done(content);
    });
  };
}

/** Waits until all files are loaded, including those that are only requested by other files. */
async function allFiles(): Promise<void> {
  for (let quiet = 0; quiet < QUIET; quiet = awaited > 0 ? 0 : quiet + 1) {
    await new Promise((done) => setTimeout(done, 5));
    play();
  }
}
