/*
 * Keeps a copy of a node's local transform in vectors of its own, so that moving the node later
 * leaves these values alone.
 */
import { Quat, Vec3 } from '../../engine';
import type { Transform } from './transform';

/** Local position, rotation and scale that a node had in its file. */
export class InitialTransform {
  readonly localPosition = new Vec3(0, 0, 0);
  readonly localRotation = new Quat();
  readonly localScale = new Vec3(0, 0, 0);

  constructor(from?: Pick<Transform, 'localPosition' | 'localRotation' | 'localScale'>) {
    // Borrows the method with `from` as `this`, so `from` needs only the three fields and no
    // matching `cloneTo`.
    if (from) InitialTransform.prototype.cloneTo.call(from, this);
  }

  clone(): InitialTransform {
    return new InitialTransform(this);
  }
  cloneTo(target: InitialTransform): void {
    this.localPosition.cloneTo(target.localPosition);
    this.localRotation.cloneTo(target.localRotation);
    this.localScale.cloneTo(target.localScale);
  }
}
