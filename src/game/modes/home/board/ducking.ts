import { clock, Vec3 } from '../../../../engine';
import type { Node3D } from '../../../../scene3d';
import { figureHeight } from '../../../shared/soldier-looks';
import { boardSize } from '../roles/soldier-size';

/** Index of the dock in front of the delete plate. */
export const PLATE_DOCK = 2;
/** Height up to which a soldier in front of the delete plate doesn't cover it, in units. */
const LOW = 2.5;
/** Milliseconds in which a soldier shrinks or grows back. */
const DUCKING = 160;

const scale = new Vec3();

/** Shrinks a tall soldier who covers the delete plate, and his collider with him. */
export class Ducking {
  /** 0 at full size, 1 when fully shrunk. */
  private part = 0;

  update(soldier: Node3D, isWanted: boolean): void {
    if (!isWanted && this.part === 0) return;
    const step = clock.delta / DUCKING;
    this.part = isWanted ? Math.min(1, this.part + step) : Math.max(0, this.part - step);
    const size = boardSize(soldier);
    const low = Math.min(size, LOW / figureHeight(soldier));
    const now = size + (low - size) * this.part;
    scale.setValue(now, now, now);
    soldier.transform.localScale = scale;
  }
}
