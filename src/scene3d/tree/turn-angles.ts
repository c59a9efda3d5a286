import { degToRad, Quat, radToDeg, Vec3 } from '../../engine';

// Tolerance for rounding errors, as world rotations are computed through all parents.
const same = 1e-7;

/**
 * A rotation as angles in degrees. While the rotation is unchanged, `read` returns the angles last written: computed
 * ones would jump back when an angle grows beyond 90 degrees.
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

  /** Stores the angles and returns their rotation. The argument may be the vector that `read` returned. */
  write({ x, y, z }: Vec3): Quat {
    this.angles.setValue(x, y, z);
    Quat.createFromYawPitchRoll(y * degToRad, x * degToRad, z * degToRad, this.turn);
    return this.turn;
  }
}

const parts = new Vec3(0, 0, 0);
