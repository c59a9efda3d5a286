import { clock, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { RoleTemp } from '../../../data/design-rows';
import { MyS3D } from '../../../shared/my-s3d';
import { playEffect } from '../../effects';
import type { CellKind } from '../home-mode';
import { RoleScript } from '../roles/role-script';
import {
  FSMCellFSMChangeDock,
  FSMCellFSMDead,
  FSMCellFSMMergeTween,
  FSMCellFSMPickUp,
  FSMCellFSMStand,
} from './cell-states';
import type { DockScript } from './dock-script';
import { Ducking, PLATE_DOCK } from './ducking';
import { celebrateMerge } from './merge-result';
import { Synthetic } from './synthetic';

const MERGED = 6002;
const PLACED = 6013;

/** A soldier of the merge board. */
export class CellScript extends W.BaseScript3D {
  level = 1;
  /** 1 strikes, 2 shoots. */
  type = 1;
  /** No merge beyond it. */
  max_level = 14;
  /** Where it stands, or is bound for. */
  dock!: DockScript;
  isbuy: CellKind = 'nul';
  role_temp!: RoleTemp;
  /** In a merge: it vanishes; the other one becomes the next level. */
  left = false;
  /** Bound for a merge that has begun. */
  claimed = false;
  /** Where it is held in the hand. */
  target_pos: Vec3 | null = null;
  readonly mStateMachine = new W.StateMachine<CellScript>(this);
  private readonly ducking = new Ducking();

  initCell(dock: DockScript, row: RoleTemp, kind: CellKind = 'nul'): void {
    const { owner } = this;
    this.level = row.level;
    this.type = row.ty;
    this.dock = dock;
    this.isbuy = kind;
    this.role_temp = row;
    this.stateStand();
    // Those who come from the track have theirs.
    if (!owner.getComponent(RoleScript)) {
      owner.addComponent(RoleScript).initValue(MyS3D.g?.role_sc ?? null, row, true, kind);
    }
    if (kind !== 'nul') this.addInitEffect();
  }

  /** Stands on its dock and is free to be picked, swapped or merged. */
  get atHome(): boolean {
    return (
      !this.claimed &&
      this.mStateMachine.isInState(FSMCellFSMStand.instance) &&
      Vec3.distanceSquared(this.owner.transform.position, this.dock.pos) < 0.0001
    );
  }

  stateStand(): void {
    this.mStateMachine.ChangeState(FSMCellFSMStand.instance);
  }
  statePickUp(): void {
    this.enter(FSMCellFSMPickUp.instance);
  }
  /** To its dock, which may be a new one. */
  stateChangePos(): void {
    this.enter(FSMCellFSMChangeDock.instance);
  }
  stateMergeTween(left: boolean): void {
    this.left = left;
    this.enter(FSMCellFSMMergeTween.instance);
  }
  stateDead(): void {
    this.mStateMachine.ChangeState(FSMCellFSMDead.instance);
  }

  /** Makes known that it becomes the next level. */
  MergeEffect(): void {
    this.playMergeEffect();
    celebrateMerge(this.role_temp.rid + 1);
  }

  playMergeEffect(): void {
    playEffect(MERGED, this.owner.transform.position);
  }
  /** It is new on the board. */
  addInitEffect(): void {
    playEffect(PLACED, this.owner.transform.position);
  }
  /** The same light, which goes wherever it goes. */
  addMaxEffect(): void {
    playEffect(PLACED, Vec3.zero, { parent: this.owner });
  }

  /** Leaves the field. */
  dead(): void {
    MyS3D.g?.mArmy.removeRole(this.owner);
    W.Mem.rec(this.owner, { self: true, rcom: true });
  }

  override onUpdate(): void {
    this.mStateMachine.Update();
    // The player looks for the delete plate.
    const isInTheWay = Synthetic.isHolding && this.dock.index === PLATE_DOCK && this.atHome;
    this.ducking.update(this.owner, isInTheWay);
  }

  override onDisable(): void {
    clock.clearAll(this);
    Tween.clearAll(this.owner);
    // However it left: a dock that waits for nobody would hold up the attack.
    this.dock.stateFree();
    // The node may be a runner the next time.
    W.Tag.set(this.owner, 'Untagged');
  }

  private enter(state: W.FSMState<CellScript>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
