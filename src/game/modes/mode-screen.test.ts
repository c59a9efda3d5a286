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
import { WarHomeUI } from './war/screens/war-home-ui';

beforeAll(prepareScreens);

test('a result takes the place of the level and of the offer that lies over it', () => {
  startShell(false);
  const level = openScreen<WarHomeUI>(WarHomeUI);
  openScreen<AddGoldUI>(AddGoldUI).initData(0);
  openResult(ResultFailUI.Path, level);
  play(500);
  expect(root.children).toEqual([ResultFailUI.instance]);
});

test('coins that still fly do not cross the picture that covers a change of modes', () => {
  vi.spyOn(W.S2D, 'oS').mockImplementation(() => {});
  const level = openScreen<WarHomeUI>(WarHomeUI);
  const before = [...stage.children];
  GoldAnim.showGold(level, level.banner_gold);
  expect(stage.children.length).toBeGreaterThan(before.length);
  switchMode(level, 'TowerScene.scene');
  expect(stage.children).toEqual(before);
});

test.each([HomeUI.Path, WarHomeUI.Path, TowerHomeUI.Path])(
  '%s begins without the flags of a level',
  (Path) => {
    Object.assign(GameData, { game_start: true, isFinish: true, isShowHp: true, isanim: true });
    openScreen({ Path }).dispose();
    const { game_start, isFinish, isShowHp, isanim } = GameData;
    expect([game_start, isFinish, isShowHp, isanim]).not.toContain(true);
  },
);
