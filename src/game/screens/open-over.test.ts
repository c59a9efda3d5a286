import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import * as FGUI from '../../fgui';
import { packages, root } from '../../ui';
import { SettingUI } from './small/setting-ui';
import { openScreen, play, prepareScreens, startShell, tap } from './testing/screen-stage';
import { TurntableUI } from './wheel/turntable-ui';

beforeAll(prepareScreens);
beforeEach(() => {
  FGUI.closeAll();
  startShell(false);
});

test.each([
  ['the odds', () => openScreen<TurntableUI>(TurntableUI).btn_pro],
  ['the terms', () => openScreen<SettingUI>(SettingUI).btn_privacy],
])('%s stay away when the screen that asked for them has gone while they came', (_, open) => {
  const button = open();
  play(500);
  let arrive: (() => void) | undefined;
  const load = vi.spyOn(packages, 'load').mockImplementation((_directories, done) => {
    arrive = done;
  });
  tap(button);
  FGUI.closeAll();
  load.mockRestore();
  arrive!();
  expect(root.children).toEqual([]);
});
