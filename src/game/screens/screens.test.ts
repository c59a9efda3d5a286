import { readFileSync } from 'node:fs';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { packages as tables } from '../../content/screens/packages';
import { BINDER_FILE, binderSource } from '../../content/screens/packing/binder-source';
import { ImageNode, stage } from '../../display';
import { clock, sounds } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { packages, root, type UIObject } from '../../ui';
import { payOwed } from '../data/owed-reward';
import type { HomeMode } from '../modes/home/home-mode';
import { CardUI } from '../modes/home/screens/cards/card-ui';
import { NewCardUI } from '../modes/home/screens/cards/new-card-ui';
import type { HomeUI } from '../modes/home/screens/home-ui';
import { ResultFailUI } from '../modes/result/result-fail-ui';
import { ResultWinUI } from '../modes/result/result-win-ui';
import { Global } from '../settings/global';
import { MyS3D } from '../shared/my-s3d';
import { LoadingUI } from '../start/loading-ui';
import { OpenChestUI } from './chest/open-chest-ui';
import { RecordHintUI } from './chest/record-hint-ui';
import type { BannerGold } from './currency-banners';
import { ScreenBinders } from './screen-binders';
import { ShopUI } from './shop/shop-ui';
import { AddGoldUI } from './small/add-gold-ui';
import { GiftStationUI } from './small/gift-station-ui';
import { PrivacyUI } from './small/privacy-ui';
import { SettingUI } from './small/setting-ui';
import { TransUI } from './small/trans-ui';
import { openScreen as open, play, prepareScreens, startShell, tap, WATCHED } from './testing/screen-stage';
import { UiUtils } from './utils/ui-utils';
import { ProbabilityUI } from './wheel/probability-ui';
import { TurntableUI } from './wheel/turntable-ui';

beforeAll(prepareScreens);

beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
  W.ICache.setGold(0);
  MyS3D.g = null;
});

const homeMode = () => {
  const mode = { gameReset: vi.fn() };
  MyS3D.g = mode as unknown as HomeMode;
  return mode;
};

test('the generated classes of the screens match the layouts', () => {
  expect(readFileSync(BINDER_FILE, 'utf8'), 'run `npm run content`').toBe(binderSource(tables));
});

test.each([
  ['the change of modes', TransUI, 'bg'],
  ['the shop', ShopUI, 'ground'],
])('after a phone is unfolded, the backdrop of %s still covers the whole height', (_, type, name) => {
  const { width, height } = stage;
  const picture = open(type).getChild(name)!;
  stage.resize(360, 900);
  const { x, y } = picture.toStage(0, 0, { x: 0, y: 0 });
  const end = picture.toStage(picture.width, picture.height, { x: 0, y: 0 });
  expect([x <= 0, Math.round(y), Math.round(end.y)]).toEqual([true, 0, stage.height]);
  stage.resize(width, height);
});

const bound = tables.flatMap(({ name, folder, binders = [] }) =>
  binders.filter(({ plain }) => !plain).map(({ item, fields }) => [`${folder}/${name}/${item}`, fields]),
);
test.each(bound)('%s has every part that its class declares', (path, fields) => {
  // The loading screen opens before classes are bound to layouts, so its class has to be given.
  const screen = path.startsWith('loading/Loading/Main')
    ? packages.create('Loading', 'Main', LoadingUI)!
    : FGUI.create(path);
  const missing = fields.split(' ').filter((field) => !(screen as unknown as Record<string, unknown>)[field]);
  expect([missing, FGUI.is_native(screen)]).toEqual([[], false]);
  screen.dispose();
});

test.each([
  ['with', true],
  ['without', false],
])('screens open, overlap and close in their own click handlers, %s a phone app', (_, shell) => {
  const videos = startShell(shell);
  const settings = open<SettingUI>(SettingUI);
  play(400);
  tap(settings.btn_privacy);
  const terms = root.children[1] as PrivacyUI;
  expect(terms).toBeInstanceOf(PrivacyUI);
  tap(terms.btn_agree);
  expect([root.children.length, W.Cache.get('agree')]).toEqual([1, 1]);
  tap(settings.btn_close);
  // A screen that is closing ignores touches.
  tap(settings.btn_voice);
  expect([root.children.length, Global.sound_switch]).toEqual([1, 1]);
  const offer = open<AddGoldUI>(AddGoldUI);
  offer.initData(0);
  play(400);
  tap(offer.btn_video);
  tap(offer.btn_video);
  for (const answer of videos) answer(WATCHED);
  play(2000);
  expect([root.children.length, W.ICache.getGold(), AddGoldUI.instance]).toEqual([0, 5000, null]);
  open(TransUI);
  play(100);
  TransUI.instance?.dispose();
  play(100);
  expect(clock.pending).toBe(0);
});

test.each([
  [CardUI, 'btn_close'],
  [NewCardUI, 'btn_close'],
  [TurntableUI, 'btn_close'],
  [ProbabilityUI, 'btn_close'],
  [OpenChestUI, 'btn_no'],
  [ShopUI, 'btn_close'],
  [RecordHintUI, 'btn_next'],
])('%o opens, is covered, closes in its own click handler and leaves no timers behind', async (type, way) => {
  vi.spyOn(UiUtils, 'isX').mockReturnValue(true);
  for (const shell of [true, false]) {
    startShell(shell);
    const screen = open(type);
    play(400);
    const settings = open<SettingUI>(SettingUI);
    play(400);
    tap(settings.btn_close);
    play(400);
    // Some screens can't be closed until their model has loaded.
    await vi.waitFor(() => {
      play(16);
      tap((screen as unknown as Record<string, UIObject>)[way]);
      play(400);
      expect(root.children.length).toBe(0);
    });
    play(1500);
    expect(clock.pending).toBe(0);
  }
});

test('gold counts up while coins arrive, on the next screen too, and falls at once', () => {
  const path = ScreenBinders.Icon.BannerGold.Path;
  const show = (amount: number, banner = FGUI.create<BannerGold>(path)) => {
    banner.showAmount(amount);
    return banner;
  };
  const first = show(500);
  play(1200);
  expect(first.lb_gold.text).toBe('500');
  const banner = show(900);
  expect(banner.lb_gold.text).toBe('500');
  play(800);
  expect(Number(banner.lb_gold.text)).toBeGreaterThan(500);
  play(800);
  expect(banner.lb_gold.text).toBe('900');
  expect(show(100, banner).lb_gold.text).toBe('100');
});

test('a video doubles the gift; at most twenty coins fly to the gold banner', () => {
  const coins = () => stage.children.filter((node) => node instanceof ImageNode).length;
  const type = ScreenBinders.GiftStation.GiftStationUI;
  expect(FGUI.is_native(open(type))).toBe(true);
  FGUI.closeAll();
  root.add(FGUI.create(ScreenBinders.Icon.BannerGold.Path));
  const gift = root.add(packages.create('GiftStation', 'Main', GiftStationUI)!) as GiftStationUI;
  Global.gift_time = clock.now;
  play(3500);
  expect(gift.now_time).toBe(3);
  gift.onBtnSure();
  expect([W.ICache.getGold(), coins()]).toEqual([400, 20]);
  play(1200);
  expect([coins(), gift.disposed]).toEqual([0, true]);
});

test('the sound switch mutes, and starts the music again', () => {
  const music = vi.spyOn(W.Sound, 'playMusic');
  const { btn_voice } = open<SettingUI>(SettingUI);
  play(400);
  const page = () => btn_voice.getController('tab')?.index;
  tap(btn_voice);
  expect([Global.sound_switch, sounds.muted, sounds.musicVolume, page()]).toEqual([0, true, 0, 0]);
  tap(btn_voice);
  expect([Global.sound_switch, sounds.muted, sounds.musicVolume, page()]).toEqual([1, false, 1, 1]);
  expect(music).toHaveBeenCalledExactlyOnceWith(50015);
});

test('the reward is that of the level just won, and the next level follows', () => {
  const mode = homeMode();
  W.ICache.setGrade(3);
  const screen = open<ResultWinUI>(ResultWinUI);
  screen.init();
  expect([W.ICache.getGrade(), screen.lb_gold.text]).toEqual([4, '+302']);
  play(600);
  tap(screen.btn_get);
  expect([W.ICache.getGold(), ResultWinUI.instance, mode.gameReset.mock.calls.length]).toEqual([
    302,
    null,
    1,
  ]);
});

test('the reward of a won level isn’t lost when the app ends, and is paid only once', () => {
  homeMode();
  W.ICache.setGrade(3);
  const win = (): ResultWinUI => {
    const screen = open<ResultWinUI>(ResultWinUI);
    screen.init();
    return screen;
  };
  win();
  // Acts as if the app had been closed and started again.
  FGUI.closeAll();
  payOwed();
  payOwed();
  expect([W.ICache.getGrade(), W.ICache.getGold()]).toEqual([4, 302]);
  const { btn_get } = win();
  play(600);
  tap(btn_get);
  const gold = W.ICache.getGold();
  expect(gold).toBeGreaterThan(302);
  payOwed();
  expect(W.ICache.getGold()).toBe(gold);
});

test('taking the plain reward during the video leaves only the difference to be paid afterwards', () => {
  const mode = homeMode();
  const videos = startShell(true);
  W.ICache.setGrade(1);
  const screen = open<ResultFailUI>(ResultFailUI);
  screen.init();
  play(600);
  tap(screen.btn_double);
  const { double } = screen;
  tap(screen.btn_get);
  expect(W.ICache.getGold()).toBe(10);
  videos[0](WATCHED);
  expect([W.ICache.getGold(), mode.gameReset.mock.calls.length]).toEqual([10 * double, 1]);
  play(1500);
  expect((root.children[0] as HomeUI).banner_gold.lb_gold.text).toBe(String(10 * double));
});
