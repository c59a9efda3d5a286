import { Quat, Vec3, type Xyz, type Xyzw } from '../../engine';

/** Converts values of the authoring tool, whose x axis is mirrored, to the game's space. Results are new objects. */
export class Conversion {
  static UnityToLayaPos(p: Xyz): Vec3 {
    return new Vec3(-p.x, p.y, p.z);
  }
  /** Converts the angles of a camera or light, which faces the opposite way in the game. */
  static UnityToLayaRE(e: Xyz): Vec3 {
    return new Vec3(-e.x, 180 - e.y, e.z);
  }
  static UnityToLayaQ(q: Xyzw): Quat {
    return new Quat(q.x, -q.y, -q.z, q.w);
  }
}
