import { clock, Tween, Vec3 } from '../../../engine';
import * as W from '../../../framework';
import { BaseState } from '../../shared/base-state';

export type Axle = 'x' | 'y' | 'z';

/** Base of components that move their node every frame, even while the level is paused. */
export abstract class BaseComp extends W.BaseScript3D {
  override onDisable(): void {
    this.clearAll();
  }

  /** Sets the component's fields from `values`, ignoring unknown names. */
  updateProp(values: object): void {
    for (const [key, value] of Object.entries(values)) if (key in this) Object.assign(this, { [key]: value });
  }

  /** Vector of length `distance` along the node's +z axis, the front of the game's models. */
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

/** Base class of the states of a `BaseComp`, which have no late update. */
export abstract class MotionState<Comp extends BaseComp> extends BaseState<Comp> {
  override LateExecute(): void {
    throw new Error('Method not implemented.');
  }
}
