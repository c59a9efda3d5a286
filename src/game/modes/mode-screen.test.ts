import { beforeAll, expect, test, vi } from 'vitest';
import { stage } from '../../display';
import * as W from '../../framework';
import { root } from '../../ui';
import { GoldAnim } from '../screens/gold-anim';
import { AddGoldUI } from '../screens/small/add-gold-ui';
import { openScreen, play, prepareScreens, startShell } from '../screens/testing/screen-stage';
import { GameData } from '../shared/game-data';
import { HomeUI } from './home/screens/home-ui';
import { openResult } from './mode-screen';
import { switchMode } from './mode-switch';
import { ResultFailUI } from './result/result-fail-ui';
import { TowerHomeUI } from './tower/screens/tower-home-ui';
import { TowerTouchScript } from './tower/screens/tower-touch-script';
import { TowerRoomScript } from './tower/towers/tower-room-script';
import { WarHomeUI } from './war/screens/war-home-ui';

beforeAll(prepareScreens);

test('a result screen closes the screen of the level and an offer above it', () => {
  startShell(false);
  const level = openScreen<WarHomeUI>(WarHomeUI);
  openScreen<AddGoldUI>(AddGoldUI).initData(0);
  openResult(ResultFailUI.Path, level);
  play(500);
  expect(root.children).toEqual([ResultFailUI.instance]);
});

test('flying coins disappear before the transition to another mode', () => {
  vi.spyOn(W.S2D, 'oS').mockImplementation(() => {});
  const level = openScreen<WarHomeUI>(WarHomeUI);
  const before = [...stage.children];
  GoldAnim.showGold(level, level.banner_gold);
  expect(stage.children.length).toBeGreaterThan(before.length);
  switchMode(level, 'TowerScene.scene');
  expect(stage.children).toEqual(before);
});

test.each([HomeUI.Path, WarHomeUI.Path, TowerHomeUI.Path])('%s resets the flags of the level', (Path) => {
  const fresh = { ...GameData };
  Object.assign(GameData, {
    game_start: true,
    isFinish: true,
    isShowHp: true,
    istouch: false,
    isanim: true,
  });
  openScreen({ Path }).dispose();
  expect({ ...GameData }).toEqual(fresh);
});

test('closing the Home screen ends the merge hint; opening the Tower screen forgets the last room', () => {
  const level = openScreen<HomeUI>(HomeUI);
  Object.assign(GameData, { game_merge: true, isFinish: true, is_tip_merge: true });
  level.dispose();
  expect(GameData.is_tip_merge).toBe(false);
  TowerTouchScript.before_dock = new TowerRoomScript();
  openScreen<TowerHomeUI>(TowerHomeUI);
  expect(TowerTouchScript.before_dock).toBeNull();
});
