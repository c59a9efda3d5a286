import type { Animator } from '../../scene3d';

export class ClipProgress {
  /** True once the clip has played through, except during the first `fraction` of each repeat. */
  static passed({ normalizedTime }: Pick<Animator, 'normalizedTime'>, fraction = 0.2): boolean {
    return normalizedTime > 0.99 && normalizedTime % 1 > fraction;
  }
}
