import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { Damper } from '../blend/damper';

const SLOWEST = 1;

/**
 * The part of an offset to apply in this step, while the camera holds on to its target with the given strength:
 * at 1 plain damping, towards 0 ever slower. Vectors are changed in place, the damping times too.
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
