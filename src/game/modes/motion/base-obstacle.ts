import * as W from '../../../framework';
import type { Node3D } from '../../../scene3d';
import type { Axle } from './base-comp';
import { MoveComp } from './move-comp';
import { RotateComp } from './rotate-comp';

/** Speed of turning parts in degrees per second: one turn in 4.3 seconds. */
const STEADY = 360 / 4.3;

/**
 * Base class of obstacles, with methods that let a part turn or slide. Which parts kill on contact depends on the names
 * of their nodes.
 */
export abstract class BaseObstacle extends W.BaseScript3D {
  /** Does nothing: a touch doesn't change an obstacle. */
  onTri(): void {}

  protected turn(name: string, axle: Axle = 'y'): void {
    W.Comp.auto(this.part(name), RotateComp, true).rotateAxle(axle, STEADY, true);
  }

  /** Moves a part across the track and back, endlessly. */
  protected slide(name: string, reach: number, time: number): void {
    W.Comp.auto(this.part(name), MoveComp, true).moveAxleCycle('x', reach, -reach, time);
  }

  private part(name: string): Node3D {
    const part = this.owner.getChildByName(name);
    if (!part) throw new Error(`${this.owner.name} has no part ${name}`);
    return part;
  }
}
