import * as Ad from '../../../ads';
import { bootSection } from '../../../content/boot-data/boot-section';
import { packages } from '../../../content/screens/packages';
import { pointers } from '../../../display';
import { pointerAt } from '../../../display/testing/pointer-at';
import { loader, type Xy } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import { createTexture } from '../../../scene3d';
import type { UIComponent, UIObject } from '../../../ui';
import { Global } from '../../settings/global';
import { Param } from '../../settings/param';
import { SwitchM0 } from '../../settings/switch-m0';
import { bindAllScreens } from '../../start/bind-all-screens';
import { holdTime, play } from '../../testing/game-time';
import { startNewPlayer } from '../../testing/new-player';
import { plainFile } from '../../testing/plain-files';

export { play, playLive } from '../../testing/game-time';

/** Sends the phone app's reply to a request for a video. */
type Answer = (reply: unknown) => void;

/** The phone app's reply after a video was watched to its end. */
export const WATCHED = { value: 'onVideoAdReward' };

/** Loads the game's layouts without their pictures, for a new player. From then on only `play` advances the clock. */
export function prepareScreens(): void {
  holdTime();
  startNewPlayer();
  loader.request = (url, _form, done) => done(plainFile(url) ?? {});
  loader.handle('texture', (picture, _url, done) => done(createTexture(picture)));
  W.LM.init(bootSection('test'));
  Object.assign(Ad.Var, { _Param: Param, _SwitchM0: SwitchM0, _Global: Global });
  bindAllScreens();
  FGUI.load(
    packages.map(({ folder, name }) => `${folder}/${name}/Main`),
    null,
    () => {},
  );
  play(200);
}

/**
 * Starts the adverts with or without a phone app. With one, each requested video adds a function to the returned list
 * that sends the app's reply. Without one, videos pay at once.
 */
export function startShell(present: boolean): Answer[] {
  const videos: Answer[] = [];
  const exec: NonNullable<Window['JSBridge']>['exec'] = (succeed, _fail, _service, action) => {
    if (/video/i.test(action)) videos.push((reply) => succeed?.(reply));
  };
  Object.assign(globalThis, {
    JSBridge: present ? { exec } : undefined,
    screenOrientation: 'sensor_portrait',
  });
  Ad.init(Ad.AndroidKs, { touch_video: false });
  return videos;
}

/** Opens a screen whose package is already loaded, and returns it. */
export function openScreen<T extends UIComponent>(type: { Path: string }): T {
  let screen: T | null = null;
  FGUI.open<T>(type.Path, null, (made) => {
    screen = made;
  });
  return screen!;
}

/** Centre of an object in stage units. */
export const middleOf = (object: UIObject): Xy =>
  object.toStage(object.width / 2, object.height / 2, { x: 0, y: 0 });

export const tap = (object: UIObject, rest?: number): void => press(middleOf(object), rest);

/** Taps a point: the finger stays down for `rest` milliseconds and drifts a little. */
export function press({ x, y }: Xy, rest = 100): void {
  pointers.down(pointerAt(x, y));
  play(rest);
  const end = pointerAt(x + 5, y + 3);
  pointers.move(end);
  pointers.up(end);
}
