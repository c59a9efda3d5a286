import * as W from '../../../../../framework';
import { BaseState } from '../../../../shared/base-state';
import type { BulletScript } from './bullet-script';

/** A bullet that has met nobody ends after so many units. */
const RANGE = 25;

/** Until somebody fires it. */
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

/** Back to the pools, with its fire. */
export class FSMBulletRecover extends BaseState<BulletScript> {
  static readonly instance = new FSMBulletRecover();

  override Enter(bullet: BulletScript): void {
    bullet.now_speed = 0;
    W.Mem.rec(bullet.owner, { self: true, rcom: true });
  }
}
