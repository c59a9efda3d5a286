import { beforeAll, expect, test, vi } from 'vitest';
import { pointers, stage } from '../../../../../display';
import { pointerAt } from '../../../../../display/testing/pointer-at';
import * as FGUI from '../../../../../fgui';
import * as W from '../../../../../framework';
import { root } from '../../../../../ui';
import {
  openScreen,
  play,
  prepareScreens,
  startShell,
  tap,
  WATCHED,
} from '../../../../screens/testing/screen-stage';
import { MyS3D } from '../../../../shared/my-s3d';
import { placeSuperSoldiers } from '../../board/super-soldiers';
import { Synthetic } from '../../board/synthetic';
import type { HomeMode } from '../../home-mode';
import { HomeUI } from '../home-ui';
import { NewCardUI } from './new-card-ui';

beforeAll(prepareScreens);

test('the flying box does not interrupt the drag of a soldier, and stops while it is pressed', () => {
  startShell(false);
  const screen = openScreen<HomeUI>(HomeUI);
  screen.showMerge();
  play(1500);
  const { flyvideobox: box, merge_panel: board } = screen;
  expect([Math.round(box.x), Math.round(box.y)]).toEqual([stage.width / 2, 400]);
  const hand = vi.spyOn(Synthetic, 'isHolding', 'get').mockReturnValue(true);
  const palm = pointerAt(320, 900, 2);
  const left = vi.fn();
  board.on('out', null, left);
  pointers.down(pointerAt(320, 700));
  for (const report of ['down', 'up'] as const) pointers[report](palm);
  left.mockClear();
  pointers.move(pointerAt(box.x, box.y));
  expect(left).not.toHaveBeenCalled();
  hand.mockReturnValue(false);
  pointers.up(pointerAt(box.x, box.y));
  play(400);
  const thumb = pointerAt(box.x - 45, box.y);
  const place = box.x;
  pointers.down(thumb);
  play(100);
  for (const report of ['down', 'up'] as const) pointers[report](palm);
  play(150);
  expect(box.x).toBe(place);
  pointers.up(thumb, true);
  play(100);
  expect(box.x).not.toBe(place);
  vi.spyOn(W.Tag, 'F').mockReturnValue({} as never);
  tap(box);
  vi.restoreAllMocks();
  expect(root.children[1]).toBeInstanceOf(NewCardUI);
  FGUI.closeAll();
});

test('the super soldier comes to the board, or to the next one if the level is over', async () => {
  const docks = vi.spyOn(W.Tag, 'F').mockReturnValue({} as never);
  const videos = startShell(true);
  const screen = { hideVideoBox: vi.fn() };
  const home = { screen, onBtnAdd: vi.fn() };
  MyS3D.g = home as unknown as HomeMode;
  const buy = async () => {
    play(400);
    const offer = openScreen<NewCardUI>(NewCardUI);
    const rid = offer.role_temp!.rid + 1;
    // The buttons don't work until the model has loaded or, as in this test, has failed to load.
    await vi.waitFor(() => {
      play(16);
      tap(offer.btn_video);
      expect(videos.length).toBe(1);
    });
    videos.shift()!(WATCHED);
    expect(offer.disposed).toBe(true);
    return [rid, null, 'videomax'];
  };
  const first = await buy();
  expect([home.onBtnAdd.mock.calls, screen.hideVideoBox.mock.calls.length]).toEqual([[first], 1]);
  Object.assign(home, { finish_sc: { isBattle: true } });
  const second = await buy();
  MyS3D.g = null;
  const third = await buy();
  expect(home.onBtnAdd.mock.calls).toEqual([first]);
  placeSuperSoldiers(home as unknown as HomeMode);
  placeSuperSoldiers(home as unknown as HomeMode);
  expect(home.onBtnAdd.mock.calls).toEqual([first, second, third]);
  docks.mockRestore();
});
