import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { Axle } from '../../motion/base-comp';
import { MoveComp } from '../../motion/move-comp';
import { RotateComp } from '../../motion/rotate-comp';

/** Degrees a second: one turn in 4.3 seconds. */
const STEADY = 360 / 4.3;
const FAST = 160;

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

export class HorizontalObstacle extends BaseObstacle {
  override onStart(): void {
    this.turn('Rota_HorizontalObstacle', 'x');
  }
}

export class HorizontalObstacle_2 extends BaseObstacle {
  override onStart(): void {
    W.Comp.auto(this.owner, RotateComp, true).rotateAxle('y', FAST, true);
  }
}

export class Moving_Saw_1 extends BaseObstacle {
  override onStart(): void {
    this.turn('Saw');
    this.slide('Saw', 4, 3150);
  }
}

export class Moving_Spike_1 extends BaseObstacle {
  override onStart(): void {
    this.turn('top_silindir');
    this.slide('top_silindir', 4.2, 2750);
  }
}

export class Saw extends BaseObstacle {
  override onStart(): void {
    this.turn('Saw');
  }
}

export class SpikeObstacle extends BaseObstacle {
  override onEnable(): void {
    W.IPhy.sGM(this.owner, 'Prop');
  }
}

export class Top_Silindir extends BaseObstacle {
  override onStart(): void {
    this.turn('Top_Silindir');
  }
}
