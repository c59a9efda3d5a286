import { degToRad, Quat, radToDeg, Vec3 } from '../../engine';

// A world turn comes back through the parents' turns with a little rounding.
const same = 1e-7;

/**
 * A turn as angles in degrees. The angles last written stay as they are while the node keeps that turn:
 * derived again from the turn, an angle that grows without end would fold back at 90 degrees.
 */
export class TurnAngles {
  private readonly angles = new Vec3(0, 0, 0);
  private readonly turn = new Quat();

  read(now: Quat): Vec3 {
    const { turn, angles } = this;
    if (
      Math.abs(turn.x - now.x) > same ||
      Math.abs(turn.y - now.y) > same ||
      Math.abs(turn.z - now.z) > same ||
      Math.abs(turn.w - now.w) > same
    ) {
      now.cloneTo(turn);
      Quat.getYawPitchRoll(now, parts);
      angles.setValue(parts.y * radToDeg, parts.x * radToDeg, parts.z * radToDeg);
    }
    return angles;
  }

  /** `angles` may be the object that `read` gave; the answer is the turn that belongs to them. */
  write({ x, y, z }: Vec3): Quat {
    this.angles.setValue(x, y, z);
    Quat.createFromYawPitchRoll(y * degToRad, x * degToRad, z * degToRad, this.turn);
    return this.turn;
  }
}

const parts = new Vec3(0, 0, 0);
