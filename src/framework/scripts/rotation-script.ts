import { Vec3 } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import { BaseScript } from './base-script';

/** How a script moves its node. */
export enum DriveMode {
  Transform = 0,
  /** Sets the velocity of the node's 2D physics body. This game has no such bodies. */
  Velocity = 1,
}

/** Rotates its node steadily about the node's local y axis. */
export class RotationScript extends BaseScript {
  /** Milliseconds for a full turn. */
  cycle_time = 1000;
  drive_mode = DriveMode.Transform;

  override onUpdate(): void {
    if (this.drive_mode !== DriveMode.Transform) return;
    this.sp3.transform.rotateLocal(Vec3.UP, (2 * Math.PI * FrameMeter.delta) / this.cycle_time);
  }
}
