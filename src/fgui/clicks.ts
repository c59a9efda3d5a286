import { type DisplayNode, pointers, type StagePointerEvent } from '../display';
import { clock, sounds } from '../engine';
import type { UIObject } from '../ui';
import { services } from './services';

/** Resource id of the default click sound. */
export const CLICK_SOUND = 50000;

/** Longest time in ms and largest distance in stage units between the two taps of a double tap. */
const SOON = 400;
const NEAR = 40;

let last: { tap: StagePointerEvent; time: number; node: DisplayNode } | null = null;

/** Adds a click listener that also plays `sound` (a resource id; 0 or null for none). Earlier listeners stay. */
export function onClick<Args>(
  object: UIObject,
  caller: object | null,
  fn: (args: Args) => void,
  args?: Args,
  sound: number | null = CLICK_SOUND,
): void {
  object.on('click', caller, (tap?: StagePointerEvent) => {
    if (tap && isStray(tap, object.node)) return;
    if (tap) last = { tap, time: clock.wallClock(), node: object.node };
    if (sound) sounds.play(services.soundAddress(sound), 1);
    fn.call(caller, args as Args);
  });
}

/**
 * True if `tap` is the second of a double tap, and the object of the first tap is gone or covered by now: the player
 * didn't mean the object that is there instead.
 */
function isStray(tap: StagePointerEvent, pressed: DisplayNode): boolean {
  if (!last || last.node === pressed || last.tap === tap) return false;
  const { stageX: x, stageY: y } = last.tap;
  if (tap.downTime - last.time >= SOON || Math.hypot(tap.stageX - x, tap.stageY - y) >= NEAR) return false;
  let node = pointers.find(x, y);
  while (node && node !== last.node) node = node.parent;
  return !node;
}
