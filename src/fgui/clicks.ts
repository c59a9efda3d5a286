import { type DisplayNode, pointers, type StagePointerEvent } from '../display';
import { clock, sounds } from '../engine';
import type { UIObject } from '../ui';
import { services } from './services';

/** Resource id of the usual sound. */
export const CLICK_SOUND = 50000;

/** Milliseconds and stage units from the lifting of a double tap's first finger to the next coming down. */
const SOON = 400;
const NEAR = 40;

let last: { tap: StagePointerEvent; time: number; node: DisplayNode } | null = null;

/** Each call adds a listener; the sound (0 or null for none) comes before the action. */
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

/** The second tap of a double one must not press what the first has brought there. */
function isStray(tap: StagePointerEvent, pressed: DisplayNode): boolean {
  if (!last || last.node === pressed || last.tap === tap) return false;
  const { stageX: x, stageY: y } = last.tap;
  if (tap.downTime - last.time >= SOON || Math.hypot(tap.stageX - x, tap.stageY - y) >= NEAR) return false;
  let node = pointers.find(x, y);
  while (node && node !== last.node) node = node.parent;
  return !node;
}
