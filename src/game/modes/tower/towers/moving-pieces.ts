import { Tween } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { BaseObstacle } from '../../motion/base-obstacle';

const OPENING = 50018;
/** Angle of the open lid in degrees, and milliseconds for opening it. */
const OPEN = -90;
const OPENING_TIME = 200;

// The classes `obstaclerotate` and `obstaclesaw` are looked up by the names of their models.

/** A chest, which is closed until the hero reaches it. */
export class chestScript extends BaseObstacle {
  effect_chest!: Node3D;
  effect_ribbon!: Node3D;
  lid!: Node3D;

  override onEnable(): void {
    const part = (name: string) => this.owner.getChildByName(name)!;
    this.effect_chest = part('effect_chest');
    this.effect_ribbon = part('effect_ribbon');
    this.lid = part('Mesh_Chesttop');
    this.lid.transform.localRotationEulerX = 0;
    this.stopEffect();
  }

  override onDisable(): void {
    Tween.clearAll(this.lid);
  }

  openAnim(): void {
    W.Sound.playSound(OPENING, 1);
    Tween.to(this.lid, { localRotationEulerX: OPEN }, OPENING_TIME);
  }

  playEffect(): void {
    W.TR3.playParticle(this.effect_chest);
    W.TR3.playParticle(this.effect_ribbon);
    this.openAnim();
  }

  stopEffect(): void {
    W.TR3.stopParticle(this.effect_chest);
    W.TR3.stopParticle(this.effect_ribbon);
  }
}

export class obstaclerotate extends BaseObstacle {
  override onStart(): void {
    this.turn('ObstacleTurn_Static');
  }
}

export class obstaclesaw extends BaseObstacle {
  override onStart(): void {
    this.turn('saw', 'z');
  }
}
