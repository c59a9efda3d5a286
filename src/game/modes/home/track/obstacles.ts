import * as W from '../../../../framework';
import { BaseObstacle } from '../../motion/base-obstacle';
import { RotateComp } from '../../motion/rotate-comp';

/** Turning speed in degrees per second. */
const FAST = 160;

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
