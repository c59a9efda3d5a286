import { clock, Vec3 } from '../../../engine';
import * as W from '../../../framework';
import { type Axle, BaseComp, MotionState } from './base-comp';

const PLACES = { x: 'localPositionX', y: 'localPositionY', z: 'localPositionZ' } as const;

/** Slides a node along one of its axes. Speeds are in units a second, times in milliseconds. */
export class MoveComp extends BaseComp {
  readonly fsm = new W.StateMachine<MoveComp>(this);
  speed = 0;
  axle: Axle = 'x';
  from = 0;
  to = 0;
  /** `move_time` and `duan_time` are set by callers but not used: all slides take the same time. */
  move_time = 0;
  duan_time = 0;
  timer = 0;
  duan = 0;

  get place(): number {
    return this.owner.transform[PLACES[this.axle]];
  }
  set place(value: number) {
    this.owner.transform[PLACES[this.axle]] = value;
  }

  override onUpdate(): void {
    this.fsm.Update();
  }

  moveForward(speed: number): void {
    this.updateProp({ speed });
    this.fsm.ChangeState(FSMMoveForward.instance);
  }
  moveAxle(axle: Axle, speed: number): void {
    this.updateProp({ axle, speed });
    this.fsm.ChangeState(FSMMoveAxle.instance);
  }
  /** Slides back and forth endlessly, starting from the middle towards `to`. */
  moveAxleCycle(axle: Axle, from: number, to: number, move_time: number): void {
    this.moveAxleCycleDuan(axle, from, to, move_time, 0);
  }
  moveAxleCycleDuan(axle: Axle, from: number, to: number, move_time: number, duan_time: number): void {
    this.updateProp({ axle, from, to, move_time, duan_time });
    this.fsm.ChangeState(FSMMoveAxleCycle.instance);
  }
}

abstract class Moving extends MotionState<MoveComp> {
  override Enter(comp: MoveComp): void {
    comp.duan = 0;
    comp.timer = 0;
  }
}

export class FSMMoveForward extends Moving {
  static readonly instance = new FSMMoveForward();

  override Execute(comp: MoveComp): void {
    const { transform } = comp.owner;
    const place = comp.getForward((comp.speed * clock.delta) / 1000);
    Vec3.add(transform.position, place, place);
    transform.position = place;
  }
}

export class FSMMoveAxle extends Moving {
  static readonly instance = new FSMMoveAxle();

  override Execute(comp: MoveComp): void {
    comp.place += (comp.speed * clock.delta) / 1000;
  }
}

export class FSMMoveAxleCycle extends Moving {
  static readonly instance = new FSMMoveAxleCycle();

  override Execute(comp: MoveComp): void {
    comp.timer += clock.delta;
    const share = (Math.sin(comp.timer / 1000) + 1) / 2;
    comp.place = comp.from + (comp.to - comp.from) * share;
  }
}
