import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { Damper } from '../blend/damper';

const SLOWEST = 1;

/**
 * Damps the offset between a camera and its target: returns the part to apply in this step. `attachment` 1 works like
 * `Damper`, less is slower, 0 keeps the camera still. Changes vectors in place, including `dampTime`.
 */
export function dampDetached<T extends number | Xyz>(
  initial: T,
  dampTime: number | Xyz,
  deltaTime: number,
  attachment: number,
): T {
  const step = W.Mathf.Lerp(0, deltaTime, attachment);
  const times = slower(dampTime, attachment);
  if (typeof initial !== 'number') return Damper.Damp(initial, times, step) as T;
  return Damper.DampNNN(initial, times as number, step) as T;
}

function slower(time: number | Xyz, attachment: number): number | Xyz {
  if (typeof time === 'number') return W.Mathf.Lerp(Math.max(SLOWEST, time), time, attachment);
  time.x = slower(time.x, attachment) as number;
  time.y = slower(time.y, attachment) as number;
  time.z = slower(time.z, attachment) as number;
  return time;
}
