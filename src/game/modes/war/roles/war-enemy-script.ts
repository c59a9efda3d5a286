import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { changeRivalMat } from '../../../shared/soldier-looks';
import { FIXED_PIECES } from '../scene/war-content';
import { FSMWarEnemyAttack, FSMWarEnemyDead, FSMWarEnemyIdle, FSMWarEnemyStandby } from './enemy-states';
import { WarFigure } from './war-figure';

/** Milliseconds from an opponent's defeat until he is removed, and until he has landed and starts to shrink. */
const REST = 1000;
const LANDING = 480;
/** Distance by which a beaten opponent is thrown back; more would take him over the wall. */
const BACK = 0.8;
/** Before the level starts, opponents drop into their rooms, each from a random height in this range. */
const DROP = [3, 4] as const;
const DROP_TIME = 700;

/** An opponent, who waits in his room. */
export class WarEnemyScript extends WarFigure {
  override hp = 10;
  /** Wall-clock time at which the opponent was beaten. */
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

  /** Removes the opponent from his team at once. His figure falls first and vanishes afterwards. */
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
