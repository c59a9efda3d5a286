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

/** An answer to a video that the phone app still owes. */
type Answer = (reply: unknown) => void;

/** The phone app's word for a video seen to its end. */
export const WATCHED = { value: 'onVideoAdReward' };

/** The game's layouts without their pictures; the clock moves by `play` only. */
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

/** With a phone app that answers when the test says so, or with none: videos then pay at once. */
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

/** Its package is there, so it is open at once. */
export function openScreen<T extends UIComponent>(type: { Path: string }): T {
  let screen: T | null = null;
  FGUI.open<T>(type.Path, null, (made) => {
    screen = made;
  });
  return screen!;
}

/** On the stage. */
export const middleOf = (object: UIObject): Xy =>
  object.toStage(object.width / 2, object.height / 2, { x: 0, y: 0 });

/** A thumb on the middle of a part. */
export const tap = (object: UIObject, rest?: number): void => press(middleOf(object), rest);

/** A thumb that rests for so many milliseconds, and drifts. */
export function press({ x, y }: Xy, rest = 100): void {
  pointers.down(pointerAt(x, y));
  play(rest);
  const end = pointerAt(x + 5, y + 3);
  pointers.move(end);
  pointers.up(end);
}
