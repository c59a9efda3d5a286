import type { Collider } from '../../../../collision';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { BaseObstacle } from '../../motion/base-obstacle';
import { NumberedScript } from '../numbered-script';

/** How far the blade swings to either side. */
const SWING = 0.6;
const SWING_TIME = 1000;
/** Of its number, over the floor: right above the blade. */
const NUMBER_HEIGHT = 2;

/** A trap: takes its number from the hero's, and kills who has no more than that. */
export class WarPropScript extends NumberedScript {
  override hp = 200;

  /** What the hero's look meets. */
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
    // Nobody to be near to: it stays as it is.
    if (GameData.pasue || (GameData.isShowHp && !MyS3D.game?.role)) return;
    this.showNumber(this.isNearHero);
  }

  /** The hero has got through. */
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
