import { type Node3D, TrailNode } from '../../scene3d';
import { AlignedTrail, type TrailFacing } from './aligned-trail';

/** Node that leaves a trail whose surface can face a fixed direction, and which can move along with a target. */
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

  /** Clears the trail, then runs `fn`. While `fn` runs, the trail doesn't follow its target. */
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
