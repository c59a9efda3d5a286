import type { Xyz } from '../../engine';
import { EPSILON } from '../geometry/tolerance';

const uniform = { x: 0, y: 0, z: 0 };

/** Lets an offset through little by little: 99 % of it within the damping time, at any frame rate. */
export class Damper {
  static readonly Epsilon = EPSILON;
  /** What is left of an offset when its damping time has passed. */
  static readonly ResidualFraction = 0.01;
  static readonly kLogNegligibleResidual = Math.log(Damper.ResidualFraction);

  /** How fast (per second) an offset has to shrink to leave this part of it when the time has passed. */
  static RateForResidual(time: number, residual: number): number {
    return Math.log(1 / residual) / time;
  }

  /** What is left of an offset that has shrunk at this rate. */
  static ValueAfterDecay(initial: number, rate: number, deltaTime: number): number {
    return initial / Math.exp(rate * deltaTime);
  }

  /** The part of the offset to apply in this step. Times are seconds. */
  static DampNNN(initial: number, dampTime: number, deltaTime: number): number {
    if (dampTime < EPSILON || Math.abs(initial) < EPSILON) return initial;
    if (deltaTime < EPSILON) return 0;
    return initial - Damper.ValueAfterDecay(initial, -Damper.kLogNegligibleResidual / dampTime, deltaTime);
  }

  /** The same for a vector, in place, with one time for all axes or one for each. */
  static Damp<T extends Xyz>(vector: T, dampTime: number | Xyz, deltaTime: number): T {
    const times = typeof dampTime === 'number' ? onAllAxes(dampTime) : dampTime;
    vector.x = Damper.DampNNN(vector.x, times.x, deltaTime);
    vector.y = Damper.DampNNN(vector.y, times.y, deltaTime);
    vector.z = Damper.DampNNN(vector.z, times.z, deltaTime);
    return vector;
  }
}

function onAllAxes(time: number): Xyz {
  uniform.x = uniform.y = uniform.z = time;
  return uniform;
}
