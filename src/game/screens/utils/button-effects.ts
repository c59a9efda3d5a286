import { eases, Tween } from '../../../engine';
import type { UIObject } from '../../../ui';

const PRESS_TIME = 50;
const PRESSED = 0.9;
const OPEN_TIME = 800;

const scaleTo = (object: UIObject, scale: number, ms: number, ease = eases.linear) =>
  Tween.to(object, { scaleX: scale, scaleY: scale }, ms, ease, undefined, 0, true);

/** The buttons shrink under the finger. Whatever else they did on down, up and out is gone. */
export function AddBtnEvent(buttons: readonly UIObject[]): void {
  for (const button of buttons) {
    for (const type of ['down', 'up', 'out']) {
      button.offAll(type);
      button.on(type, button, () => void scaleTo(button, type === 'down' ? PRESSED : 1, PRESS_TIME));
    }
  }
}

/** Springs out of nothing. */
export function OpenUIAnim(object: UIObject): void {
  object.scaleX = object.scaleY = 0;
  scaleTo(object, 1, OPEN_TIME, eases.elasticOut);
}
