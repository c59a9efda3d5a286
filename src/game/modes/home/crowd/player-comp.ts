import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { RoleMain } from '../roles/role-main';
import { RoleScript } from '../roles/role-script';
import {
  FSMPlayerDead,
  FSMPlayerFinish,
  FSMPlayerIdle,
  FSMPlayerStandy,
  FSMPlayerWalk,
} from './crowd-states';
import { HexagonArmyCore } from './hexagon-army-core';
import { RoleMoveCtrl } from './role-move-ctrl';
import { Sway } from './sway';

/** Largest random offset of members from their places, so that the formation looks natural. */
const LOOSENESS = 0.1;

/**
 * The player's crowd on the track: its movement, its formation, and the actions of all members together. Unlike its
 * members, it has no figure and can't be attacked.
 */
export class PlayerComp extends RoleMain {
  /** Units per second. */
  move_speed = 10;
  readonly mHexagonArmyCore = new HexagonArmyCore(1);
  /** The living member on each place of the formation; null for an empty place. */
  readonly cell_list: (Node3D | null)[] = new Array(this.mHexagonArmyCore.getCellCount()).fill(null);
  readonly move_ctrl = new RoleMoveCtrl(() => this.getRoundByCellIndex());
  readonly sway = new Sway();
  override readonly mStateMachine = new W.StateMachine<PlayerComp>(this);
  protected override readonly layer = 'Default';

  override onEnable(): void {
    this.role = this.owner;
    this.move_ctrl.init(this.owner);
    this.mStateMachine.ChangeState(FSMPlayerIdle.instance);
  }

  override onUpdate(): void {
    if (GameData.pasue) return;
    this.move_ctrl.onUpdate();
    this.mStateMachine.Update();
    this.sway.update(this.owner.transform.position.x, W.FPS.delta * 0.001);
  }

  /** Moves the crowd sideways. `dx` and `dy` are the finger's distance from where it touched down, in stage units. */
  ctrlMoveXY(dx: number, dy: number): void {
    if (!GameData.pasue) this.move_ctrl.updatePos(dx, dy);
  }

  goRunning(): void {
    if (!this.isFinish() && !this.isDead()) this.enter(FSMPlayerWalk.instance);
  }
  goStandby(): void {
    if (!this.isFinish() && !this.isDead()) this.enter(FSMPlayerStandy.instance);
  }
  goFinish(): void {
    this.enter(FSMPlayerFinish.instance);
  }
  override goDead(): void {
    this.enter(FSMPlayerDead.instance);
  }
  isRun(): boolean {
    return this.mStateMachine.isInState(FSMPlayerWalk.instance);
  }
  isFinish(): boolean {
    return this.mStateMachine.isInState(FSMPlayerFinish.instance);
  }
  override isDead(): boolean {
    return this.mStateMachine.isInState(FSMPlayerDead.instance);
  }

  override findOpponent(): null {
    return null;
  }
  protected override wearSide(): void {}
  override behert(): void {}

  /** Number of members, including the dead whose bodies are still there. */
  getCellNum(): number {
    return this.owner.children.length;
  }
  /** Number of living members. */
  getCellListNum(): number {
    return this.cell_list.reduce((count, member) => (member ? count + 1 : count), 0);
  }
  /** Number of rings in the formation. It limits how far the crowd can move sideways. */
  getRoundByCellIndex(): number {
    return this.mHexagonArmyCore.getRoundByCellIndex(this.getCellNum() - 1);
  }

  /** Living members in the order in which they joined. */
  get members(): Node3D[] {
    return this.owner.children.filter((child) => this.cell_list.includes(child));
  }

  /** Adds a soldier and returns his place in the formation, in the crowd's local space. */
  addCell(member: Node3D): Vec3 {
    const slot = this.cell_list.indexOf(null);
    this.cell_list[slot] = member;
    this.owner.addChild(member);
    return this.placeAt(slot);
  }

  delCell(member: Node3D): void {
    const slot = this.cell_list.indexOf(member);
    if (slot >= 0) this.cell_list[slot] = null;
  }

  /**
   * Closes the gaps in the formation. A dead member's place stays empty until his body is removed, so that nobody moves
   * into what has killed him.
   */
  refreshAllCellPosition(): void {
    const living = new Set(this.members);
    this.cell_list.fill(null);
    this.owner.children.forEach((child, slot) => {
      if (!living.has(child)) return;
      this.cell_list[slot] = child;
      const script = child.getComponent(RoleScript);
      if (script) script.target_pos = this.placeAt(slot);
    });
  }

  private placeAt(slot: number): Vec3 {
    const { x, z } = this.mHexagonArmyCore.pos_list[slot];
    return new Vec3(x + W.Ran.real(LOOSENESS, -LOOSENESS), 0, z + W.Ran.real(LOOSENESS, -LOOSENESS));
  }

  protected override enter(state: W.FSMState<PlayerComp>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
