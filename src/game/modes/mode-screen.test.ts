import { beforeAll, expect, test } from 'vitest';
import { root } from '../../ui';
import { AddGoldUI } from '../screens/small/add-gold-ui';
import { openScreen, play, prepareScreens, startShell } from '../screens/testing/screen-stage';
import { openResult } from './mode-screen';
import { ResultFailUI } from './result/result-fail-ui';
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
