import { afterEach, expect, test, vi } from 'vitest';
import * as Ad from '../index';
import { startLayer } from '../testing/test-layer';

afterEach(() => vi.restoreAllMocks());

type Rule = 'showOpenBox' | 'showStartTry' | 'showGameVideo' | 'showQuickClick' | 'showKsAdSwitch';

const GAME_VIDEO = { show_game_video: 1, show_game_video_fist: 2 };
const QUICK = { quick_click_ui_enable: 1, quick_click_ui_first: 3 };

test.each<[Rule, object, number[]]>([
  ['showOpenBox', {}, [100, 105, 110, 115]],
  ['showOpenBox', { open_box_grade: 1, open_box_grade_level: 40 }, [2, 42, 82]],
  ['showStartTry', { start_try_grade: 110 }, [110, 112, 114, 116, 118]],
  ['showStartTry', { start_try_grade: 2, start_try_grade_level: 0 }, []],
  ['showGameVideo', {}, []],
  ['showGameVideo', { ...GAME_VIDEO, show_game_video_num: 50 }, [2, 52, 102]],
  ['showGameVideo', { ...GAME_VIDEO, show_game_video_num: 0 }, [2]],
  ['showQuickClick', {}, []],
  ['showQuickClick', { ...QUICK, quick_click_ui_space: 60 }, [4, 64]],
  ['showQuickClick', { ...QUICK, quick_click_ui_space: 0 }, [4]],
])('%s with the switches %j is true in the games %j', (rule, values, due) => {
  const { SwitchM0, Global } = startLayer();
  Object.assign(SwitchM0, values);
  const games = Array.from({ length: 119 }, (_, index) => index + 1);
  expect(games.filter((game) => Object.assign(Global, { game_num: game }) && SwitchM0[rule]())).toEqual(due);
});

test('the question before a video comes at its rate, or always while its switch is off', () => {
  const { SwitchM0 } = startLayer();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const shown = [0, 1].flatMap((on) =>
    [0, 49, 50, 100].map((rate) => {
      Object.assign(SwitchM0, { show_video_tip: on, show_video_tip_rate: rate });
      return SwitchM0.showVideoTip();
    }),
  );
  expect(shown).toEqual([true, true, true, true, false, false, true, true]);
});

test('settings are read and written on the game’s own class', () => {
  const { SwitchM0, Global } = startLayer();
  SwitchM0.parseSwitchList([
    { name: 'share_least_time', value: '5' },
    { name: 'share_most_time', value: '8' },
    { name: 'share_most_time', value: '' },
    { name: 'parseSwitch', value: 1 },
  ]);
  expect([SwitchM0.share_least_time, SwitchM0.share_most_time]).toEqual([5, 0]);
  expect([Ad.SwitchM0.share_least_time, Ad.SwitchM0.share_most_time]).toEqual([1500, 2000]);
  Global.game_num += 1;
  expect([Global.game_num, Ad.Global.game_num]).toEqual([2, 1]);
});

test.each([
  [undefined, false],
  [{}, false],
  [{ getSystemInfoSync: () => ({ platform: 'android 14' }) }, false],
  [{ getSystemInfoSync: () => ({ platform: 'ios 17' }) }, true],
])('JD’s object %j means an iPhone: %j', (jd, isIos) => {
  const { SwitchM0 } = startLayer({ globals: { jd } });
  expect(SwitchM0.getIosPlatformForJd()).toBe(isIos);
});
