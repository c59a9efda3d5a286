import { clock, Tween, Vec3 } from '../../../engine';
import * as W from '../../../framework';
import { BaseState } from '../../shared/base-state';

export type Axle = 'x' | 'y' | 'z';

/** Moves its node by itself, also while the run is paused. */
export abstract class BaseComp extends W.BaseScript3D {
  override onDisable(): void {
    this.clearAll();
  }

  /** Takes over the values for which it has a field. */
  updateProp(values: object): void {
    for (const [key, value] of Object.entries(values)) if (key in this) Object.assign(this, { [key]: value });
  }

  /** The way ahead, this long. */
  getForward(distance = 1): Vec3 {
    const way = this.owner.transform.getForward(new Vec3());
    Vec3.normalize(way, way);
    Vec3.scale(way, -distance, way);
    return way;
  }

  clearAll(): void {
    clock.clearAll(this);
    Tween.clearAll(this);
  }
}

/** What such a component does in each frame. It has no second pass, and says so to a caller from outside who wants one. */
export abstract class MotionState<Comp extends BaseComp> extends BaseState<Comp> {
  override LateExecute(): void {
    throw new Error('Method not implemented.');
  }
}
