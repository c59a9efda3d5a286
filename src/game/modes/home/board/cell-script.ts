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
  /** 1 melee, 2 ranged. */
  type = 1;
  /** Highest merge level. */
  max_level = 14;
  /** The dock on which the soldier stands, or to which he is moving. */
  dock!: DockScript;
  isbuy: CellKind = 'nul';
  role_temp!: RoleTemp;
  /** During a merge: true for the soldier who vanishes, false for the one who reaches the next merge level. */
  left = false;
  /** True once a merge with this soldier has begun. */
  claimed = false;
  /** Position at which the player holds the soldier; null if he isn't held. */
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
    // Soldiers who come from the track already have a `RoleScript`.
    if (!owner.getComponent(RoleScript)) {
      owner.addComponent(RoleScript).initValue(MyS3D.g?.role_sc ?? null, row, true, kind);
    }
    if (kind !== 'nul') this.addInitEffect();
  }

  /** True while the soldier stands on his dock and can be picked up, swapped or merged. */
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
  /** Moves the soldier to his dock, which may have changed. */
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

  /** Plays the effect of a merge and announces the soldier of the next merge level. */
  MergeEffect(): void {
    this.playMergeEffect();
    celebrateMerge(this.role_temp.rid + 1);
  }

  playMergeEffect(): void {
    playEffect(MERGED, this.owner.transform.position);
  }
  /** Plays the effect for a soldier who is new on the board. */
  addInitEffect(): void {
    playEffect(PLACED, this.owner.transform.position);
  }
  /** Plays the effect for a new soldier on his node, so that the effect moves with him. */
  addMaxEffect(): void {
    playEffect(PLACED, Vec3.zero, { parent: this.owner });
  }

  /** Removes the soldier and returns his node to the pool. */
  dead(): void {
    MyS3D.g?.mArmy.removeRole(this.owner);
    W.Mem.rec(this.owner, { self: true, rcom: true });
  }

  override onUpdate(): void {
    this.mStateMachine.Update();
    // While the player holds a soldier, the delete plate must not be covered by the soldier in front of it.
    const isInTheWay = Synthetic.isHolding && this.dock.index === PLATE_DOCK && this.atHome;
    this.ducking.update(this.owner, isInTheWay);
  }

  override onDisable(): void {
    clock.clearAll(this);
    Tween.clearAll(this.owner);
    // Frees the dock however the soldier was removed: a busy dock without a soldier would block the attack.
    this.dock.stateFree();
    // Removes the tag, since the pool may reuse the node for a soldier on the track.
    W.Tag.set(this.owner, 'Untagged');
  }

  private enter(state: W.FSMState<CellScript>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
