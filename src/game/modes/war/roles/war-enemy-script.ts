import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { changeRivalMat } from '../../../shared/soldier-looks';
import { FIXED_PIECES } from '../scene/war-content';
import { FSMWarEnemyAttack, FSMWarEnemyDead, FSMWarEnemyIdle, FSMWarEnemyStandby } from './enemy-states';
import { WarFigure } from './war-figure';

/** Wall-clock milliseconds until the beaten are taken away, and until they begin to shrink: as they come down. */
const REST = 1000;
const LANDING = 480;
/** Not over the wall. */
const BACK = 0.8;
/** On the ready page they come down from about so high. */
const DROP = [3, 4] as const;
const DROP_TIME = 700;

/** An opponent in his room. */
export class WarEnemyScript extends WarFigure {
  override hp = 10;
  /** Wall-clock time of his fall. */
  dead_time0 = 0;

  override onEnable(): void {
    this.showNumber(false);
    this.mStateMachine.ChangeState(FSMWarEnemyIdle.instance);
  }

  init(model: Node3D, number: string | undefined): void {
    this.take(model);
    this.mStateMachine.ChangeState(FSMWarEnemyStandby.instance);
    this.initGate(number);
  }

  DownAnim(): void {
    this.drop(W.Ran.real(DROP[1], DROP[0]), DROP_TIME);
  }

  goAttack(): void {
    if (!this.mStateMachine.isInState(FSMWarEnemyAttack.instance))
      this.mStateMachine.ChangeState(FSMWarEnemyAttack.instance);
  }
  goDead(): void {
    if (!this.isDead()) this.mStateMachine.ChangeState(FSMWarEnemyDead.instance);
  }
  isDead(): boolean {
    return this.mStateMachine.isInState(FSMWarEnemyDead.instance);
  }

  /** Leaves his side at once, the room after a while. */
  leave(): void {
    this.dead_time0 = clock.wallClock();
    MyS3D.game?.mArmy.removeRole(this.role);
    this.showShadow(false);
    this.fall(BACK);
    clock.once(LANDING, this, () => this.figure.vanish());
  }
  get isGone(): boolean {
    return clock.wallClock() - this.dead_time0 >= REST;
  }

  protected override get showsNumber(): boolean {
    return this.isNearHero && !this.isDead();
  }
  protected override wearSide(): void {
    if (this.model) changeRivalMat(this.model, FIXED_PIECES.heroModel);
  }
}
