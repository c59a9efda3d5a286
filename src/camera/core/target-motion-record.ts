import * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { ClockKind } from './update-filter';

/** Counts the moves of a camera target to tell whether it moves in fixed steps or in the late update. */
export class TargetMotionRecord {
  /** Number of frames over which moves are counted before the result is updated. */
  readonly kWindowSize = 30;
  numWindowLateUpdateMoves = 0;
  fixedMovesInWindow = 0;
  windowsDone = 0;
  /** The `ClockKind` in which cameras that follow this target should be updated. */
  PreferredUpdate: number = ClockKind.Late;
  private windowFirstFrame: number;
  private readonly lastMatrix = new W.M4();

  constructor(
    readonly target: Node3D,
    /** Frame in which the record was created. Movement in a fixed step of this frame isn't counted. */
    readonly lastFrameUpdated: number,
  ) {
    this.windowFirstFrame = lastFrameUpdated;
    target.transform.worldMatrix.cloneTo(this.lastMatrix);
  }

  OnUpdate(frame: number, clock: number): void {
    const matrix = this.target.transform.worldMatrix;
    if (matrix.equals(this.lastMatrix)) return;
    matrix.cloneTo(this.lastMatrix);
    if (clock === ClockKind.Late) this.numWindowLateUpdateMoves++;
    else if (this.lastFrameUpdated !== frame) this.fixedMovesInWindow++;

    const mostlyFixed =
      this.fixedMovesInWindow > 3 && this.numWindowLateUpdateMoves < this.fixedMovesInWindow / 3;
    const choice = mostlyFixed ? ClockKind.Fixed : ClockKind.Late;
    if (this.windowsDone === 0) this.PreferredUpdate = choice;
    if (this.windowFirstFrame + this.kWindowSize > frame) return;
    this.PreferredUpdate = choice;
    this.windowsDone++;
    this.windowFirstFrame = frame;
    this.numWindowLateUpdateMoves = choice === ClockKind.Late ? 1 : 0;
    this.fixedMovesInWindow = choice === ClockKind.Fixed ? 1 : 0;
  }
}
