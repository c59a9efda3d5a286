import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as Ad from '../../../ads';
import { clock, frame } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { root, UIComponent } from '../../../ui';
import type { TowerMode } from '../../modes/tower/tower-mode';
import { MyS3D } from '../../shared/my-s3d';
import { restartApp, startNewPlayer } from '../../testing/new-player';
import { openScreen, play, prepareScreens, startShell, tap, WATCHED } from '../testing/screen-stage';
import { UiUtils } from '../utils/ui-utils';
import type { ShopItem } from './shop-item';
import { ShopUI } from './shop-ui';

beforeAll(() => {
  prepareScreens();
  vi.spyOn(UiUtils, 'isX').mockReturnValue(false);
});
beforeEach(() => {
  FGUI.closeAll();
  startNewPlayer();
  W.ICache.setDiamond(0);
  startShell(false);
  MyS3D.tower = null;
  for (const [id, price] of Object.entries(PRICES)) W.ItemBox.getItemByID(Number(id)).pt = price;
});

const PRICES = {
  2: 'diamond_cur=200',
  3: 'diamond_cur=500',
  4: 'video_chip=1',
  5: 'diamond_cur=800',
  6: 'video_chip=1',
};
const OWNED = 3;
const USED = 4;

function openShop(): ShopUI {
  const shop = openScreen<ShopUI>(ShopUI);
  play(600);
  return shop;
}
const skin = (shop: ShopUI, number: number) => shop.list.children[number - 1] as ShopItem;
const owns = (number: number) => W.ICache.getItemState(number)?.state === 2;

test('a thumb that is still moving selects no skin when the shop opens', () => {
  const shop = openScreen<ShopUI>(ShopUI);
  play(350);
  tap(skin(shop, 2));
  expect(skin(shop, 2).select.index).toBe(0);
  play(200);
  tap(skin(shop, 2));
  expect(skin(shop, 2).select.index).toBe(1);
});

test('a skin can’t be bought with too few diamonds, and is in use after the purchase', () => {
  const toast = vi.spyOn(Ad, 'showToast');
  W.ICache.setDiamond(199);
  const shop = openShop();
  expect([skin(shop, 1).tab.index, shop.btn.index, shop.page.index]).toEqual([USED, 0, 0]);
  tap(skin(shop, 2));
  expect([shop.btn.index, shop.lb_diam.text]).toEqual([2, '200']);
  tap(shop.btn_diamond);
  expect([toast.mock.calls.length, W.ICache.getDiamond(), owns(2), W.ICache.getPlayerSkin()]).toEqual([
    1,
    199,
    false,
    1,
  ]);
  // The player gets money while the price is still shown.
  W.ICache.addDiamond(1);
  tap(shop.btn_diamond);
  expect([W.ICache.getDiamond(), owns(2), W.ICache.getPlayerSkin()]).toEqual([0, true, 2]);
  expect([skin(shop, 1).tab.index, skin(shop, 2).tab.index, shop.btn.index]).toEqual([OWNED, USED, 0]);
  play(100);
  tap(skin(shop, 1));
  expect([W.ICache.getPlayerSkin(), skin(shop, 1).tab.index, skin(shop, 2).tab.index]).toEqual([
    1,
    USED,
    OWNED,
  ]);
  restartApp();
  expect(W.ICache.getPlayerSkin()).toBe(1);
});

test('a refused payment changes nothing', () => {
  W.ICache.setDiamond(200);
  const shop = openShop();
  tap(skin(shop, 2));
  const refusal = vi.spyOn(W.ItemBox, 'mergeItem').mockReturnValue(false);
  tap(shop.btn_diamond);
  refusal.mockRestore();
  expect([W.ICache.getDiamond(), owns(2), W.ICache.getPlayerSkin()]).toEqual([200, false, 1]);
});

test('a video buys a skin; if the shop was closed meanwhile, the skin in use stays', () => {
  const videos = startShell(true);
  const shop = openShop();
  tap(skin(shop, 4));
  expect(shop.btn.index).toBe(1);
  tap(shop.btn_video);
  videos[0](WATCHED);
  expect([owns(4), W.ICache.getPlayerSkin()]).toEqual([true, 4]);
  tap(skin(shop, 6));
  tap(shop.btn_video);
  tap(shop.btn_close);
  videos[1](WATCHED);
  expect([owns(6), W.ICache.getPlayerSkin()]).toEqual([true, 4]);
  const again = openShop();
  tap(again.btn_add_diamond);
  tap(again.btn_close);
  videos[2](WATCHED);
  play(1500);
  expect([W.ICache.getDiamond(), root.children.length, clock.pending]).toEqual([5000, 0, 0]);
});

test('items of another group can be bought, but the hero doesn’t wear them', () => {
  Object.assign(W.ItemBox.getItemByID(23), { sid: 2, ml: 1002, pt: 'gold_cur=40' });
  W.ICache.setGold(50);
  const shop = openShop();
  tap(skin(shop, 2));
  shop.onRefresh(2);
  expect([shop.data_role.length, shop.selectData, shop.btn.index]).toEqual([1, null, 0]);
  const item = skin(shop, 1);
  tap(item);
  tap(shop.btn_diamond);
  expect([W.ICache.getGold(), owns(23), item.tab.index, shop.selectType]).toEqual([10, true, OWNED, 2]);
  tap(item);
  expect([W.ICache.getPlayerSkin(), item.tab.index, shop.selectItem]).toEqual([1, OWNED, null]);
});

test('a list entry buys and uses its own skin, not the selected one; without a shop it does nothing', () => {
  W.ICache.setDiamond(1300);
  const shop = openShop();
  tap(skin(shop, 2));
  skin(shop, 3).onBtnDiamond();
  expect([owns(2), owns(3), W.ICache.getDiamond(), W.ICache.getPlayerSkin()]).toEqual([false, true, 800, 3]);
  skin(shop, 4).onBtnVideo();
  skin(shop, 5).onBtnGold();
  skin(shop, 1).onBtnUse();
  skin(shop, 6).onBtnUse();
  expect([owns(4), owns(5), W.ICache.getDiamond(), W.ICache.getPlayerSkin()]).toEqual([true, true, 0, 1]);
  const entry = skin(shop, 3);
  ShopUI.instance = null;
  entry.onBtnUse();
  expect(W.ICache.getPlayerSkin()).toBe(1);
  ShopUI.instance = shop;
});

test('the shop opens on the page of the skin in use, and the dots turn the pages', () => {
  W.ItemBox.incItem(W.ItemBox.getItemByID(8));
  W.ICache.setPlayerSkin(8);
  const shop = openShop();
  const current = () =>
    shop.list_cycle.children.map((dot) => (dot as UIComponent).getController('select')!.index);
  expect([shop.page.index, skin(shop, 8).select.index, current()]).toEqual([1, 1, [0, 1, 0]]);
  tap(shop.list_cycle.children[2]);
  play(600);
  expect([shop.page.index, current()]).toEqual([2, [0, 0, 1]]);
});

test('closing the shop gives the Tower’s screen its banner and buttons back, and the hero his skin', () => {
  const screen = Object.assign(new UIComponent(), {
    showReady: vi.fn(),
    banner_diamond: new UIComponent(),
    refreshDiamond: vi.fn(),
  });
  const hero = { changeModel: vi.fn() };
  MyS3D.tower = { screen, role_sc: hero } as unknown as TowerMode;
  const shop = openShop();
  expect(UiUtils.banner_diamond).toBe(shop.banner_diamond);
  W.ItemBox.incItem(W.ItemBox.getItemByID(3));
  shop.onRefresh();
  tap(skin(shop, 3));
  tap(shop.btn_close);
  expect([UiUtils.banner_diamond === screen.banner_diamond, screen.showReady.mock.calls.length]).toEqual([
    true,
    1,
  ]);
  expect(hero.changeModel.mock.calls).toEqual([[1003]]);
});

test('the soldier in the shop isn’t drawn while drawing is turned off', () => {
  const draw = vi.spyOn(W.spaceRenderer, 'drawToTarget');
  openShop();
  expect(draw).not.toHaveBeenCalled();
  frame.drawing = true;
  play(16);
  frame.drawing = false;
  expect(draw).toHaveBeenCalledOnce();
});
