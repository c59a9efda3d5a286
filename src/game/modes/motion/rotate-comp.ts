import { clock } from '../../../engine';
import * as W from '../../../framework';
import { type Axle, BaseComp, MotionState } from './base-comp';

/** For each axis, the transform's property with the local angle about it. */
const ANGLES = {
  x: 'localRotationEulerX',
  y: 'localRotationEulerY',
  z: 'localRotationEulerZ',
} as const;

/** Turns a node about one of its axes. Angles are in degrees, times in milliseconds. */
export class RotateComp extends BaseComp {
  readonly fsm = new W.StateMachine<RotateComp>(this);
  axle: Axle = 'y';
  /** Degrees per second. */
  speed = 0;
  /** True if the angle grows, false if it falls. */
  add = true;
  from = 0;
  to = 0;
  cycle_time = 0;
  timer = 0;
  duan = 0;

  get angle(): number {
    return this.owner.transform[ANGLES[this.axle]];
  }
  set angle(degrees: number) {
    this.owner.transform[ANGLES[this.axle]] = degrees;
  }

  override onUpdate(): void {
    this.fsm.Update();
  }

  /** Turns endlessly in one direction. */
  rotateAxle(axle: Axle, speed: number, add: boolean): void {
    this.updateProp({ axle, speed, add });
    this.fsm.ChangeState(FSMRotateAxle.instance);
  }
  /** Turns back and forth between two angles, endlessly. `cycle_time` is the time for both ways together. */
  rotateAxleCycle(axle: Axle, from: number, to: number, cycle_time: number): void {
    this.updateProp({ axle, from, to, cycle_time });
    this.fsm.ChangeState(FSMRotateAxleCycle.instance);
  }
  /** Swings about the angle `from`: as far as `to` on one side, and equally far on the other. */
  rotatePendulum(axle: Axle, from: number, to: number, cycle_time: number): void {
    this.updateProp({ axle, from, to, cycle_time });
    this.fsm.ChangeState(FSMRotatePendulum.instance);
  }
}

export class FSMRotateAxle extends MotionState<RotateComp> {
  static readonly instance = new FSMRotateAxle();

  override Enter(comp: RotateComp): void {
    comp.duan = 0;
  }
  override Execute(comp: RotateComp): void {
    const step = (comp.speed * clock.delta) / 1000;
    comp.angle = (comp.angle + (comp.add ? step : -step)) % 360;
  }
}

export class FSMRotateAxleCycle extends MotionState<RotateComp> {
  static readonly instance = new FSMRotateAxleCycle();

  override Enter(comp: RotateComp): void {
    comp.timer = 0;
  }
  override Execute(comp: RotateComp): void {
    comp.timer += clock.delta;
    const share = (Math.sin((2 * Math.PI * comp.timer) / comp.cycle_time) + 1) / 2;
    comp.angle = comp.from + (comp.to - comp.from) * share;
  }
}

export class FSMRotatePendulum extends MotionState<RotateComp> {
  static readonly instance = new FSMRotatePendulum();

  override Enter(comp: RotateComp): void {
    comp.duan = clock.wallClock();
    comp.timer = comp.duan;
  }
  override Execute(comp: RotateComp): void {
    comp.timer += clock.delta;
    comp.angle = comp.from + (comp.to - comp.from) * Math.sin(comp.timer / comp.cycle_time);
  }
}
