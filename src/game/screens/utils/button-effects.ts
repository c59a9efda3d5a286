import { eases, Tween } from '../../../engine';
import type { UIObject } from '../../../ui';

const PRESS_TIME = 50;
const PRESSED = 0.9;
const OPEN_TIME = 800;

const scaleTo = (object: UIObject, scale: number, ms: number, ease = eases.linear) =>
  Tween.to(object, { scaleX: scale, scaleY: scale }, ms, ease, undefined, 0, true);

/** Makes buttons shrink while they are pressed. Removes all their other listeners for down, up and out. */
export function AddBtnEvent(buttons: readonly UIObject[]): void {
  for (const button of buttons) {
    for (const type of ['down', 'up', 'out']) {
      button.offAll(type);
      button.on(type, button, () => void scaleTo(button, type === 'down' ? PRESSED : 1, PRESS_TIME));
    }
  }
}

/** Scales an object up from 0 with a bounce. */
export function OpenUIAnim(object: UIObject): void {
  object.scaleX = object.scaleY = 0;
  scaleTo(object, 1, OPEN_TIME, eases.elasticOut);
}
