import { clock, Vec3 } from '../../../../engine';
import type { Node3D } from '../../../../scene3d';
import { figureHeight } from '../../../shared/soldier-looks';
import { boardSize } from '../roles/soldier-size';

/** The dock right before the delete plate. */
export const PLATE_DOCK = 2;
/** Units from the ground: whoever is no higher hides nothing of the plate, so that no drop on his hat is one on it. */
const LOW = 2.5;
/** Milliseconds to get down, and up again. */
const DUCKING = 160;

const scale = new Vec3();

/** A tall soldier makes himself small. His collider does, too: what is seen is what the finger hits. */
export class Ducking {
  /** Of the way down. */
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
