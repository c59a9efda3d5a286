import type { StagePointerEvent } from '../../../../display';
import { Vec3 } from '../../../../engine';
import { LEAST_WAY } from '../../least-way';
import * as casts from './board-casts';
import type { CellScript } from './cell-script';

/** The finger that holds a soldier of the board; the others have no say until it lets go. */
export class Hand {
  cell: CellScript | null = null;
  /** Point of the ground under the finger. */
  readonly ground = new Vec3();
  private finger = 0;
  private x = 0;
  private y = 0;
  private hasMoved = false;

  /** Its finger is still on the screen. */
  isBusy({ touches }: StagePointerEvent): boolean {
    return this.cell !== null && touches.some(({ identifier }) => identifier === this.finger);
  }

  /** The soldier comes up to the finger at once. */
  take(cell: CellScript, event: StagePointerEvent): void {
    cell.statePickUp();
    cell.dock.pos.cloneTo(this.ground);
    this.cell = cell;
    this.finger = event.changedTouches[0].identifier;
    this.x = event.stageX;
    this.y = event.stageY;
    this.hasMoved = false;
    this.follow(event);
  }

  /** False for an event that is not its finger's. */
  follow(event: StagePointerEvent): boolean {
    const { cell } = this;
    if (!cell || event.changedTouches[0].identifier !== this.finger) return false;
    cell.target_pos ??= new Vec3();
    casts.floatAt(event, cell.target_pos, this.ground);
    this.hasMoved ||= Math.hypot(event.stageX - this.x, event.stageY - this.y) >= LEAST_WAY;
    return true;
  }

  /** Gives the soldier out of the hand, and whether he was taken anywhere. */
  open(): { cell: CellScript | null; hasMoved: boolean } {
    const { cell, hasMoved } = this;
    this.cell = null;
    return { cell, hasMoved };
  }
}
