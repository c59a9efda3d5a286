import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { pointers } from '../../../../display';
import { pointerAt } from '../../../../display/testing/pointer-at';
import * as FGUI from '../../../../fgui';
import { openScreen, prepareScreens } from '../../../screens/testing/screen-stage';
import { MyS3D } from '../../../shared/my-s3d';
import type { WarMode } from '../war-mode';
import { WarHomeUI } from './war-home-ui';

beforeAll(prepareScreens);
afterEach(() => {
  FGUI.closeAll();
  MyS3D.game = null;
});

test.each([
  ['moves the hero when the finger lifts', false, 1],
  ['does nothing when the touch is cancelled', true, 0],
])('a flick %s', (_, cancelled, moves) => {
  const hero = { goStandby: () => {}, isMoveRo: () => true, setDirection: vi.fn() };
  MyS3D.game = { role_sc: hero, showVrturCamera: () => {} } as unknown as WarMode;
  openScreen<WarHomeUI>(WarHomeUI).onBtnGame1();
  const end = pointerAt(325, 740);
  pointers.down(pointerAt(320, 800));
  pointers.move(end);
  expect(hero.setDirection).not.toHaveBeenCalled();
  pointers.up(end, cancelled);
  expect(hero.setDirection).toHaveBeenCalledTimes(moves);
});
