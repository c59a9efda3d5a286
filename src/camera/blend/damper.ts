import type { Xyz } from '../../engine';
import { EPSILON } from '../geometry/tolerance';

const uniform = { x: 0, y: 0, z: 0 };

/** Exponential damping: 99 % of an offset is applied within the damping time, at any frame rate. */
export class Damper {
  static readonly Epsilon = EPSILON;
  /** Fraction of an offset that is left after its damping time. */
  static readonly ResidualFraction = 0.01;
  static readonly kLogNegligibleResidual = Math.log(Damper.ResidualFraction);

  /** Decay rate per second that leaves the fraction `residual` of an offset after `time` seconds. */
  static RateForResidual(time: number, residual: number): number {
    return Math.log(1 / residual) / time;
  }

  /** What is left of an offset after decaying at this rate for `deltaTime` seconds. */
  static ValueAfterDecay(initial: number, rate: number, deltaTime: number): number {
    return initial / Math.exp(rate * deltaTime);
  }

  /** Returns the part of the offset `initial` to apply in this step. Times are in seconds. */
  static DampNNN(initial: number, dampTime: number, deltaTime: number): number {
    if (dampTime < EPSILON || Math.abs(initial) < EPSILON) return initial;
    if (deltaTime < EPSILON) return 0;
    return initial - Damper.ValueAfterDecay(initial, -Damper.kLogNegligibleResidual / dampTime, deltaTime);
  }

  /** Replaces the offset `vector` by the part to apply in this step. `dampTime` is one time, or one for each axis. */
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
