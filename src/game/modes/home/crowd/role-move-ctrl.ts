import { STAGE_WIDTH } from '../../../../display';
import { degToRad, radToDeg, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';

/** Flag of `mode`: the heading ("V" in the names of the modes) turns at a limited speed, not at once. */
const HEADING_SLOW = 2;
/** Flag of `mode`: the facing ("F" in the names of the modes) turns at a limited speed, not at once. */
const FACING_SLOW = 1;

/** Units that the crowd moves sideways when the finger crosses the whole stage. */
const TRACK_WIDTH = 10;
/** Units that a single soldier can move to each side of the track's middle. */
const REACH = 4.5;
/** A crowd of this many rings can move one unit less to each side than a single soldier. */
const RING_SHARE = 3;

const place = new Vec3();
const angles = new Vec3();

/** Moves a node sideways with the finger, or turns it towards a heading. */
export class RoleMoveCtrl {
  static readonly MODE_V_NOW_F_NOW = 0;
  static readonly MODE_V_NOW_F_SLOW = FACING_SLOW;
  static readonly MODE_V_SLOW_F_NOW = HEADING_SLOW;
  static readonly MODE_V_SLOW_F_SLOW = HEADING_SLOW | FACING_SLOW;

  node: Node3D | null = null;
  mode = RoleMoveCtrl.MODE_V_NOW_F_NOW;
  /** True if the node is rotated to its facing in each frame. */
  isro = false;
  /** Highest turning speed of the heading and of the facing, in radians per second. */
  dvro_max = 720 * degToRad;
  dfro_max = 720 * degToRad;
  /** Current heading, target heading, and facing of the node, in radians; 0 points down the track. */
  v_ro = 0;
  v_ro_target = 0;
  f_ro = 0;
  /** Position of the node when the finger touched down. */
  x = 0;
  y = 0;

  /** `ringOf` returns the number of rings in the crowd. */
  constructor(private readonly ringOf = () => 0) {}

  init(node: Node3D, isro = false, mode = 0, dvro = 720, dfro = 720): void {
    this.node = node;
    this.isro = isro;
    this.mode = mode;
    this.dvro_max = dvro * degToRad;
    this.dfro_max = dfro * degToRad;
  }

  setXY(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  /** Moves the node sideways. `dx` is the finger's distance from where it touched down, in stage units. */
  updatePos(dx: number, _dy: number): void {
    if (!this.node) return;
    const { transform } = this.node;
    transform.position.cloneTo(place);
    const reach = REACH - this.ringOf() / RING_SHARE;
    place.x = W.Mathf.Clamp(this.x - (dx / STAGE_WIDTH) * TRACK_WIDTH, -reach, reach);
    transform.position = place;
  }

  onUpdate(): void {
    const { node, mode } = this;
    if (!node || node.destroyed) return;
    const seconds = W.FPS.delta * 0.001;
    this.v_ro =
      mode & HEADING_SLOW
        ? turnTowards(this.v_ro, this.v_ro_target, this.dvro_max * seconds)
        : this.v_ro_target;
    if (!this.isro) return;
    const now = node.transform.rotationEuler.y * degToRad;
    this.f_ro = mode & FACING_SLOW ? turnTowards(now, this.v_ro, this.dfro_max * seconds) : this.v_ro;
    if (this.f_ro === now) return;
    angles.setValue(0, this.f_ro * radToDeg, 0);
    node.transform.rotationEuler = angles;
  }
}

/** Turns an angle towards another one the shorter way round, by at most `step`; in radians. */
export function turnTowards(from: number, to: number, step: number): number {
  const way = W.Mathf.RadSort(to - from);
  return W.Mathf.RadSort(from + W.Mathf.Clamp(way, -step, step));
}
