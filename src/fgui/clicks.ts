import { sounds } from '../engine';
import type { UIObject } from '../ui';
import { services } from './services';

/** Resource id of the usual sound. */
export const CLICK_SOUND = 50000;

/** Each call adds a listener; the sound (0 or null for none) comes before the action. */
export function onClick<Args>(
  object: UIObject,
  caller: object | null,
  fn: (args: Args) => void,
  args?: Args,
  sound: number | null = CLICK_SOUND,
): void {
  object.on('click', caller, () => {
    if (sound) sounds.play(services.soundAddress(sound), 1);
    fn.call(caller, args as Args);
  });
}
