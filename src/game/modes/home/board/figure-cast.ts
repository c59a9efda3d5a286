import type { Collider } from '../../../../collision';
import { Vec3 } from '../../../../engine';
import type { Ray } from '../../../../framework';

/**
 * True if the ray hits the soldier's body, a capsule. His box collider's upper corners would cover soldiers behind him.
 */
export function meetsFigure({ origin, direction }: Ray, { solid }: Collider): boolean {
  const [x, y, z] = solid.center;
  const [thickness, height] = solid.half;
  Vec3.normalize(direction, ahead);
  toMiddle.setValue(x - origin.x, y - origin.y, z - origin.z);
  // Height above the capsule's centre at which its axis is nearest to the ray.
  const up = (Vec3.dot(toMiddle, ahead) * ahead.y - toMiddle.y) / (1 - ahead.y ** 2);
  const most = Math.max(0, height - thickness);
  toMiddle.y += Math.max(-most, Math.min(up, most));
  return Vec3.dot(toMiddle, toMiddle) - Vec3.dot(toMiddle, ahead) ** 2 <= thickness ** 2;
}

const ahead = new Vec3();
const toMiddle = new Vec3();
