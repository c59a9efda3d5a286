import { STAGE_WIDTH } from '../../../../display';
import { degToRad, radToDeg, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';

/** Whether heading (V) and facing (F) follow at once or by so much a second. */
const HEADING_SLOW = 2;
const FACING_SLOW = 1;

/** How far the crowd goes sideways for a finger's way over the whole stage. */
const TRACK_WIDTH = 10;
/** Half of the way sideways that a single soldier has; each ring of the crowd takes a third of a unit off. */
const REACH = 4.5;
const RING_SHARE = 3;

const place = new Vec3();
const angles = new Vec3();

/** Steers a node: sideways after the finger, or its facing towards a heading. */
export class RoleMoveCtrl {
  static readonly MODE_V_NOW_F_NOW = 0;
  static readonly MODE_V_NOW_F_SLOW = FACING_SLOW;
  static readonly MODE_V_SLOW_F_NOW = HEADING_SLOW;
  static readonly MODE_V_SLOW_F_SLOW = HEADING_SLOW | FACING_SLOW;

  node: Node3D | null = null;
  mode = RoleMoveCtrl.MODE_V_NOW_F_NOW;
  /** Turns its node. */
  isro = false;
  /** Largest turn of heading and facing, radians a second. */
  dvro_max = 720 * degToRad;
  dfro_max = 720 * degToRad;
  /** Heading, the heading that is wanted, and the facing; radians, 0 down the track. */
  v_ro = 0;
  v_ro_target = 0;
  f_ro = 0;
  /** Where the node was when the finger came down. */
  x = 0;
  y = 0;

  /** Asks how many rings the crowd has around its middle. */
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

  /** Follows the finger, by its way from the touch-down in stage units; a wide crowd keeps off the edges. */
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

/** The short way round, by no more than the step; radians. */
export function turnTowards(from: number, to: number, step: number): number {
  const way = W.Mathf.RadSort(to - from);
  return W.Mathf.RadSort(from + W.Mathf.Clamp(way, -step, step));
}
