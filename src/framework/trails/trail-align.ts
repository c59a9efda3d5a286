import { type Node3D, TrailNode } from '../../scene3d';
import { AlignedTrail, type TrailFacing } from './aligned-trail';

/** Leaves a ribbon that lies as it is told, and can go along with something that moves. */
export class TrailAlign extends TrailNode {
  protected override readonly rendererClass = AlignedTrail;

  override get trail(): AlignedTrail {
    return super.trail as AlignedTrail;
  }

  SetAlign(mode: TrailFacing): void {
    this.trail.mode = mode;
  }

  get target(): Node3D | null {
    return this.trail.target;
  }
  set target(target: Node3D | null) {
    this.trail.goWith(target);
  }

  /** Clears the ribbon, and lets the caller move things without it. */
  ClearDo(caller: object | null, fn: () => void): void {
    const { trail } = this;
    trail.clear();
    trail.following = false;
    try {
      fn.call(caller);
    } finally {
      trail.following = true;
    }
  }
}
