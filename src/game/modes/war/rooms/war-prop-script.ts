import type { Collider } from '../../../../collision';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { BaseObstacle } from '../../motion/base-obstacle';
import { NumberedScript } from '../numbered-script';

/** Distance that the saw blade moves to either side. */
const SWING = 0.6;
const SWING_TIME = 1000;
/** Height of the trap's number above the floor: just over the blade. */
const NUMBER_HEIGHT = 2;

/** A trap. Its number is subtracted from the hero's, who survives only if his own number is greater. */
export class WarPropScript extends NumberedScript {
  override hp = 200;

  /** Collider that the hero's ray hits. */
  get body(): Collider | null {
    return this.phy0;
  }

  override onEnable(): void {
    this.switchBody(true);
  }

  init(piece: Node3D, number: string | undefined): void {
    if (piece.name.includes('prop_saw')) W.Comp.auto(piece, WarSawScript, true);
    this.hangNumber(NUMBER_HEIGHT);
    this.initGate(number);
  }

  override onUpdate(): void {
    // While there is no hero, the number stays visible or hidden as it is.
    if (GameData.pasue || (GameData.isShowHp && !MyS3D.game?.role)) return;
    this.showNumber(this.isNearHero);
  }

  /** Removes the trap once the hero has passed it. */
  goDead(): void {
    this.switchBody(false);
    W.Mem.rec(this.owner, { self: true, rcom: true });
  }

  private switchBody(on: boolean): void {
    if (this.body) this.body.enabled = on;
  }
}

export class WarSawScript extends BaseObstacle {
  override onEnable(): void {
    this.turn('Saw', 'z');
    this.slide('Saw', SWING, SWING_TIME);
  }
}
