import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { packages, type UIComponent, type UIObject } from '../../ui';
import { MyDramaTemp } from '../data/my-drama-temp';
import { CardUI } from '../modes/home/screens/cards/card-ui';
import { NewCardUI } from '../modes/home/screens/cards/new-card-ui';
import { UnlockUI } from '../modes/home/screens/unlock-ui';
import { UpGradeUI } from '../modes/home/screens/up-grade-ui';
import { ResultFailUI } from '../modes/result/result-fail-ui';
import { ResultWinUI } from '../modes/result/result-win-ui';
import { TryUI } from '../modes/tower/screens/try-ui';
import { MyS3D } from '../shared/my-s3d';
import { OpenChestUI } from './chest/open-chest-ui';
import { RecordHintUI } from './chest/record-hint-ui';
import { ShopUI } from './shop/shop-ui';
import { AddGoldUI } from './small/add-gold-ui';
import { PrivacyUI } from './small/privacy-ui';
import { SettingUI } from './small/setting-ui';
import {
  middleOf,
  openScreen,
  play,
  playLive,
  prepareScreens,
  press,
  startShell,
} from './testing/screen-stage';
import { UiUtils } from './utils/ui-utils';
import { ProbabilityUI } from './wheel/probability-ui';
import { TurntableUI } from './wheel/turntable-ui';

const below = vi.fn();

beforeAll(() => {
  prepareScreens();
  vi.spyOn(UiUtils, 'isX').mockReturnValue(false);
  packages.add({
    name: 'Below',
    items: { Button: { kind: 'component', as: 'button', width: 640, height: 1138 } },
  });
});
beforeEach(() => {
  startShell(false);
  MyS3D.g = MyS3D.tower = null;
  const button = packages.create('Below', 'Button')!;
  FGUI.cover(button);
  FGUI.onClick(button, null, below);
});
afterEach(() => FGUI.closeAll());

type Dress = (screen: never) => void;
const init: Dress = (screen: ResultWinUI) => screen.init();

/** Buttons that close their screen, with the set-up that the screen needs once it is open. */
const closing: [string, { Path: string }, button: string, dress?: Dress][] = [
  ['settings', SettingUI, 'btn_close'],
  ['agreed terms', PrivacyUI, 'btn_agree'],
  ['refused terms', PrivacyUI, 'btn_refuse'],
  ['gold for a video', AddGoldUI, 'btn_close', (screen: AddGoldUI) => screen.initData(0)],
  ['handbook', CardUI, 'btn_close'],
  ['super soldier', NewCardUI, 'btn_close'],
  ['new soldier', UnlockUI, 'btn_agree', (s: UnlockUI) => s.initData(MyDramaTemp.role_temp_list[3])],
  ['upgrade', UpGradeUI, 'btn_close'],
  ['skin to try', TryUI, 'btn_close', (screen: TryUI) => screen.initData(W.ItemBox.getItemByID(3))],
  ['won level', ResultWinUI, 'btn_get', init],
  ['lost level', ResultFailUI, 'btn_get', init],
  ['chests', OpenChestUI, 'btn_no'],
  ['hint to share', RecordHintUI, 'btn_next'],
  ['shop', ShopUI, 'btn_close'],
  ['wheel', TurntableUI, 'btn_close'],
  ['odds', ProbabilityUI, 'btn_close'],
];

test.each(closing)(
  '%s: the second tap of a double tap doesn’t reach the screen below',
  async (_, type, name, dress) => {
    const heard: number[] = [];
    for (const rest of [60, 100, 250]) {
      const screen = openScreen<UIComponent>(type);
      dress?.(screen as never);
      // Some screens can't be closed until their model has loaded.
      await playLive(1000);
      const place = middleOf((screen as unknown as Record<string, UIObject>)[name]);
      for (const pause of [rest, 500, 100, 0]) {
        below.mockClear();
        press(place, 200);
        heard.push(below.mock.calls.length);
        play(pause);
      }
      expect(screen.disposed).toBe(true);
    }
    expect(heard).toEqual([0, 0, 1, 1, 0, 0, 1, 1, 0, 0, 1, 1]);
  },
);
