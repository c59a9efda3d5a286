import { Vec3 } from '../../../../engine';
import { CarryingFinger, type FingerEvent } from '../../carrying-finger';
import * as casts from './board-casts';
import type { CellScript } from './cell-script';

/** Holds a soldier of the board below a finger. */
export class Hand {
  cell: CellScript | null = null;
  /** Point of the ground under the finger. */
  readonly ground = new Vec3();
  private readonly finger = new CarryingFinger();

  /** Its finger is still on the screen. */
  isBusy(event: FingerEvent): boolean {
    return this.cell !== null && this.finger.isDown(event);
  }

  /** The soldier comes up to the finger at once. */
  take(cell: CellScript, event: FingerEvent): void {
    cell.statePickUp();
    cell.dock.pos.cloneTo(this.ground);
    this.cell = cell;
    this.finger.take(event);
    this.follow(event);
  }

  /** False for an event that is not its finger's. */
  follow(event: FingerEvent): boolean {
    const { cell } = this;
    if (!cell || !this.finger.follow(event)) return false;
    cell.target_pos ??= new Vec3();
    casts.floatAt(event, cell.target_pos, this.ground);
    return true;
  }

  /** Gives the soldier out of the hand, and whether he was taken anywhere. */
  open(): { cell: CellScript | null; hasMoved: boolean } {
    const { cell } = this;
    this.cell = null;
    return { cell, hasMoved: this.finger.hasMoved };
  }
}
