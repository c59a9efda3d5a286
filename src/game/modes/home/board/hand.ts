import { Vec3 } from '../../../../engine';
import { CarryingFinger, type FingerEvent } from '../../carrying-finger';
import * as casts from './board-casts';
import type { CellScript } from './cell-script';

/** The soldier whom the player is dragging, and the finger that holds him. */
export class Hand {
  cell: CellScript | null = null;
  /** Point on the ground under the finger. */
  readonly ground = new Vec3();
  private readonly finger = new CarryingFinger();

  /** True while a soldier is held and the finger that holds him is down. */
  isBusy(event: FingerEvent): boolean {
    return this.cell !== null && this.finger.isDown(event);
  }

  /** Picks up a soldier and moves him to the finger at once. */
  take(cell: CellScript, event: FingerEvent): void {
    cell.statePickUp();
    cell.dock.pos.cloneTo(this.ground);
    this.cell = cell;
    this.finger.take(event);
    this.follow(event);
  }

  /** Moves the held soldier with the finger. False if the event belongs to another finger. */
  follow(event: FingerEvent): boolean {
    const { cell } = this;
    if (!cell || !this.finger.follow(event)) return false;
    cell.target_pos ??= new Vec3();
    casts.floatAt(event, cell.target_pos, this.ground);
    return true;
  }

  /** Releases the held soldier. Returns him, and whether the finger has moved him. */
  open(): { cell: CellScript | null; hasMoved: boolean } {
    const { cell } = this;
    this.cell = null;
    return { cell, hasMoved: this.finger.hasMoved };
  }
}
