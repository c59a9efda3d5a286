import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../../../../display';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { Controller, UIButton, UIComponent, UIText } from '../../../../ui';
import { CacheData } from '../../../data/cache-data';
import { soldierPrice } from '../../../data/paid-soldiers';
import type { ScreenBinders } from '../../../screens/screen-binders';
import { Global } from '../../../settings/global';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { takeAutoMerge } from '../board/auto-merge';
import { Synthetic } from '../board/synthetic';
import { FSMPlayerFinish } from '../crowd/crowd-states';
import type { PlayerComp } from '../crowd/player-comp';
import type { HomeMode } from '../home-mode';
import { openField, play } from '../testing/finish-field';
import { MergeHint } from './merge-hint';
import { VideoMergeBanner } from './video-merge-banner';

let home: HomeMode;
beforeEach(() => {
  home = openField().home;
  // With all merge levels reached, no screen for a new soldier opens.
  CacheData.set('near_level', 14);
  Global.isVideo = false;
  play(16);
});

test('the automatic merge lasts for the time paid for, and is paused during a video', () => {
  const banner = new VideoMergeBanner();
  const plan = { fillAmount: 0 };
  Object.assign(banner, {
    plan,
    sp: new UIButton(),
    lb_time: new UIText({ text: '' }),
    hc: new Controller({ name: 'hc', pages: 2 }),
  });
  banner.onConstruct();
  GameData.Auto_Merge = true;
  banner.initData();
  expect([banner.lb_time.text, plan.fillAmount, banner.hc.index]).toEqual(['03:00', 1, 1]);
  GameData.Merge_time = 1000;
  W.FPS.avg_d = 500;
  banner.update();
  expect([GameData.Merge_time, plan.fillAmount, banner.lb_time.text]).toEqual([880, 0.01, '00:01']);

  for (const rid of [1001, 1001]) home.onBtnAdd(rid);
  Global.isVideo = true;
  play(3000);
  expect([GameData.Merge_time, Synthetic.cells.length]).toEqual([880, 2]);
  Global.isVideo = false;
  play(1000);
  expect(Synthetic.cells.map(({ level }) => level)).toEqual([2]);
  play(1000);
  expect([GameData.Auto_Merge, banner.hc.index]).toEqual([false, 0]);
  banner.dispose();
});

test('an automatic merge whose video ends after the attack starts on the next board', () => {
  const startAutoMerge = vi.fn(() => {
    GameData.Auto_Merge = true;
  });
  const openBoard = () => {
    home = openField().home;
    CacheData.set('near_level', 14);
    Object.assign(home, { showVrturCamera: () => {} });
    Object.assign(home.screen!, { showMerge: () => {}, startAutoMerge });
    FSMPlayerFinish.instance.Enter({} as PlayerComp);
    return startAutoMerge.mock.calls.length;
  };
  expect(openBoard()).toBe(0);
  home.finish_sc!.isBattle = true;
  takeAutoMerge();
  expect(startAutoMerge).not.toHaveBeenCalled();
  expect(openBoard()).toBe(1);
  // Adds the soldiers a second late, like a crowd that still has to run to the docks.
  play(1000);
  for (const rid of [1001, 1001]) home.onBtnAdd(rid);
  play(2000);
  expect(Synthetic.cells.map(({ level }) => level)).toEqual([2]);
  expect(openBoard()).toBe(1);
});

function startHint(): { hint: MergeHint; screen: ScreenBinders.Home.HomeUI } {
  const screen = Object.assign(home.screen!, {
    img_arrow1: new UIComponent(),
    img_arrow2: new UIComponent(),
    hint3: new UIComponent(),
    hint_tag: new Controller({ name: 'hint_tag', pages: 3 }),
  }) as unknown as ScreenBinders.Home.HomeUI;
  screen.arrow_tip.visible = false;
  const hint = new MergeHint(screen);
  hint.start();
  return { hint, screen };
}

test('after six idle seconds, arrows point at two soldiers who can merge', () => {
  const { hint, screen } = startHint();
  for (const rid of [1001, 1002, 2001, 1002]) home.onBtnAdd(rid);
  play(5900);
  expect(screen.arrow_tip.visible).toBe(false);
  Synthetic.resetTipMerge();
  play(5900);
  expect(screen.arrow_tip.visible).toBe(false);
  play(200);
  const [first, second] = [screen.img_arrow1, screen.img_arrow2];
  expect([screen.arrow_tip.visible, first.x < second.x]).toEqual([true, true]);
  const top = first.y;
  play(700);
  expect(first.y).toBeGreaterThan(top + 10);
  Synthetic.resetTipMerge();
  expect(screen.arrow_tip.visible).toBe(false);
  hint.dispose();
});

test('the tutorial shows how to buy a soldier only if gold or a video can pay for him', () => {
  const { hint, screen } = startHint();
  const price = soldierPrice('near');
  const lesson = (gold: number, videos: number) => {
    W.ICache.setGold(gold);
    SwitchM0.is_up_video = videos;
    screen.hint_tag.index = 1;
    play(16);
    return screen.hint_tag.index;
  };
  expect([lesson(price, 0), lesson(0, 1), lesson(price - 1, 0)]).toEqual([1, 1, 2]);
  hint.dispose();
});

test('the merge hint of the tutorial waits for two equal soldiers, and stays at their docks while the camera or one of them moves', () => {
  const { hint, screen } = startHint();
  screen.hint_tag.index = 2;
  play(16);
  expect(screen.hint3.visible).toBe(false);
  for (const rid of [1001, 1002, 2001, 1002]) home.onBtnAdd(rid);
  const { camera } = MyS3D.main!;
  const middle = () => {
    const [first, second] = [1, 3].map((dock) => {
      const at = new Vec3();
      W.TR3.WorldToScreen2(camera, home.spdock_scr!.dock_list[dock].pos, at);
      return at;
    });
    return { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
  };
  const off = () => [screen.hint3.x - middle().x, screen.hint3.y - middle().y];
  play(16);
  expect(screen.hint3.visible).toBe(true);
  const [before, place] = [middle(), off()];
  camera.transform.localPositionZ -= 5;
  play(16);
  expect(Math.abs(middle().y - before.y)).toBeGreaterThan(20);
  expect(off()).toEqual(place.map((part) => expect.closeTo(part)));
  for (const rid of [1003, 1003]) home.onBtnAdd(rid);
  const held = new Vec3();
  W.TR3.WorldToScreen2(camera, home.spdock_scr!.dock_list[1].pos, held);
  Object.assign(stage, { mouseX: held.x, mouseY: held.y });
  Synthetic.mouseDown();
  Synthetic.resetTipMerge();
  play(100);
  expect([Synthetic.isHolding, ...off()]).toEqual([true, ...place.map((part) => expect.closeTo(part))]);
  Synthetic.putBack();
  hint.dispose();
});
