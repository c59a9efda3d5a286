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
  dampTime: T,
  deltaTime: number,
  attachment: number,
): T {
  const step = W.Mathf.Lerp(0, deltaTime, attachment);
  if (typeof initial === 'number') {
    return Damper.DampNNN(initial, slower(dampTime as number, attachment), step) as T;
  }
  const times = dampTime as Xyz;
  times.x = slower(times.x, attachment);
  times.y = slower(times.y, attachment);
  times.z = slower(times.z, attachment);
  return Damper.Damp(initial as Xyz, times, step) as T;
}

function slower(time: number, attachment: number): number {
  return W.Mathf.Lerp(Math.max(SLOWEST, time), time, attachment);
}
