import { Vec3 } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import { BaseScript } from './base-script';

/** What a script moves its node by. */
export enum DriveMode {
  Transform = 0,
  /** By the speed of a body in the plane, of which this game has none. */
  Velocity = 1,
}

/** Turns its node about the node's own upright axis. */
export class RotationScript extends BaseScript {
  /** Milliseconds for a full turn. */
  cycle_time = 1000;
  drive_mode = DriveMode.Transform;

  override onUpdate(): void {
    if (this.drive_mode !== DriveMode.Transform) return;
    this.sp3.transform.rotateLocal(Vec3.UP, (2 * Math.PI * FrameMeter.delta) / this.cycle_time);
  }
}
