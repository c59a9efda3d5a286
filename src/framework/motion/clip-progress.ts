import type { Animator } from '../../scene3d';

/** Questions about the clip that a figure plays. */
export class ClipProgress {
  /** Is it past its first time, and this part of the present one? */
  static passed({ normalizedTime }: Pick<Animator, 'normalizedTime'>, fraction = 0.2): boolean {
    return normalizedTime > 0.99 && normalizedTime % 1 > fraction;
  }
}
