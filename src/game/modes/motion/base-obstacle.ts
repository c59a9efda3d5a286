import * as W from '../../../framework';
import type { Node3D } from '../../../scene3d';
import type { Axle } from './base-comp';
import { MoveComp } from './move-comp';
import { RotateComp } from './rotate-comp';

/** Degrees a second: one turn in 4.3 seconds. */
const STEADY = 360 / 4.3;

/** Sets the moving part of its piece going. Who is killed by it is told by the names of the piece's nodes. */
export abstract class BaseObstacle extends W.BaseScript3D {
  /** Whoever touches an obstacle does nothing to it. */
  onTri(): void {}

  protected turn(name: string, axle: Axle = 'y'): void {
    W.Comp.auto(this.part(name), RotateComp, true).rotateAxle(axle, STEADY, true);
  }

  /** Across the track and back. */
  protected slide(name: string, reach: number, time: number): void {
    W.Comp.auto(this.part(name), MoveComp, true).moveAxleCycle('x', reach, -reach, time);
  }

  private part(name: string): Node3D {
    const part = this.owner.getChildByName(name);
    if (!part) throw new Error(`${this.owner.name} has no part ${name}`);
    return part;
  }
}
