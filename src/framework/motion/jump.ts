import { type Done, eases, Handler, Tween, type Xy, type Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';

/** Hops go up and down as passes of their own and add to the height; the glide carries that from start to end. */
function hopAndGlide(
  target: object,
  hop: Record<string, number>,
  glide: Record<string, number>,
  jumps: number,
  duration: number,
  complete: Done | undefined,
  delay: number,
  climb: (part: number) => void,
): Tween {
  const passes = 2 * Math.max(1, jumps);
  const hops = Tween.to(target, hop, duration / passes, eases.quadOut, null, delay);
  hops.repeat = passes;
  hops._m = 1;
  hops._R = true;
  const way = Tween.to(target, glide, duration, null, complete, delay);
  let done = 0;
  way.update = new Handler(null, (ratio: number) => {
    const now = eases.quadOut(ratio, 0, 1, 1);
    climb(now - done);
    done = now;
  });
  return way;
}

/** Hops to a point of the world. */
export function jump(
  node: Node3D,
  target: Xyz,
  height: number,
  jumps: number,
  duration: number,
  complete?: Done,
  delay = 0,
): Tween {
  const { transform } = node;
  const offset = target.y - transform.position.y;
  const glide = { positionX: target.x, positionZ: target.z };
  return hopAndGlide(node, { positionY: height }, glide, jumps, duration, complete, delay, (part) => {
    const place = transform.position;
    place.y += part * offset;
    transform.position = place;
  });
}

/** The same on the 2D stage, where y grows downwards. */
export function jump2D(
  sprite: Xy,
  target: Xy,
  height: number,
  jumps: number,
  duration: number,
  complete?: Done,
  delay = 0,
): Tween {
  const offset = target.y - sprite.y;
  return hopAndGlide(sprite, { y: -height }, { x: target.x }, jumps, duration, complete, delay, (part) => {
    sprite.y += part * offset;
  });
}
