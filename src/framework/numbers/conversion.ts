import { Quat, Vec3, type Xyz, type Xyzw } from '../../engine';

/** From the authoring tool, whose x axis is mirrored, into the game's space. Always new objects. */
export class Conversion {
  static UnityToLayaPos(p: Xyz): Vec3 {
    return new Vec3(-p.x, p.y, p.z);
  }
  /** Angles of a camera or light, which looks the other way here. */
  static UnityToLayaRE(e: Xyz): Vec3 {
    return new Vec3(-e.x, 180 - e.y, e.z);
  }
  static UnityToLayaQ(q: Xyzw): Quat {
    return new Quat(q.x, -q.y, -q.z, q.w);
  }
}
