import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import type { BulletScript } from './bullet-script';

/** Units after which a bullet that has hit nothing is removed. */
const RANGE = 25;

/** State of a bullet that hasn't been fired yet. */
export class FSMBulletIdle extends BaseState<BulletScript> {
  static readonly instance = new FSMBulletIdle();
}

export class FSMBulletRunning extends BaseState<BulletScript> {
  static readonly instance = new FSMBulletRunning();

  override Execute(bullet: BulletScript): void {
    bullet.fly();
    if (bullet.dis > RANGE) bullet.goRecover();
  }
}

/** Returns the bullet and its fire effect to the pools. */
export class FSMBulletRecover extends BaseState<BulletScript> {
  static readonly instance = new FSMBulletRecover();

  override Enter(bullet: BulletScript): void {
    bullet.now_speed = 0;
    W.Mem.rec(bullet.owner, { self: true, rcom: true });
  }
}
