import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { BaseState } from '../../../shared/base-state';
import type { CellKind } from '../home-mode';
import { CellScript } from './cell-script';

export class FSMDockFSMFree extends BaseState<DockScript> {
  static readonly instance = new FSMDockFSMFree();

  override Enter({ sp3 }: DockScript): void {
    W.IPhy.sGM(sp3, 'Dock');
    W.Tag.set(sp3, 'free_dock');
  }
}

export class FSMDockFSMBusy extends BaseState<DockScript> {
  static readonly instance = new FSMDockFSMBusy();

  override Enter({ sp3 }: DockScript): void {
    W.Tag.set(sp3, 'busy_dock');
  }
}

/** A place for one soldier on the merge board, busy as soon as a soldier is on his way to it. */
export class DockScript extends W.BaseScript3D {
  index = 0;
  /** World position of a soldier on this dock. */
  readonly pos = new Vec3();
  readonly mStateMachine = new W.StateMachine<DockScript>(this);

  override onAwake(): void {
    super.onAwake();
    this.owner.transform.position.cloneTo(this.pos);
  }

  initDock(index: number): void {
    this.index = index;
    this.stateFree();
  }

  stateFree(): void {
    this.mStateMachine.ChangeState(FSMDockFSMFree.instance);
  }
  stateBusy(): void {
    this.mStateMachine.ChangeState(FSMDockFSMBusy.instance);
  }
  isFree(): boolean {
    return this.mStateMachine.isInState(FSMDockFSMFree.instance);
  }

  /** Adds a soldier to the merge board, on this dock. */
  takeIn(soldier: Node3D, row: RoleTemp, kind?: CellKind): CellScript {
    this.stateBusy();
    const cell = W.Comp.auto(soldier, CellScript, true);
    cell.initCell(this, row, kind);
    return cell;
  }
}
