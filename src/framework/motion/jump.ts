import { type Done, eases, Handler, Tween, type Xy, type Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';

/**
 * Moves an object in hops, with one tween for travel and height. Changes of height are added to the current height, so
 * that other code can also raise or lower the object meanwhile.
 */
function hopAndGlide(
  target: object,
  glide: Record<string, number>,
  jumps: number,
  duration: number,
  complete: Done | undefined,
  delay: number,
  climb: (part: number, hop: number) => void,
): Tween {
  const way = Tween.to(target, glide, duration, null, complete, delay);
  const hops = Math.max(1, jumps);
  let climbed = 0;
  let up = 0;
  way.update = new Handler(null, (ratio: number) => {
    const part = eases.quadOut(ratio, 0, 1, 1);
    // Each hop rises in its first half and falls in its second. At the end of the tween the height is 0.
    const turn = ratio < 1 ? (ratio * hops) % 1 : 0;
    const height = eases.quadOut(Math.min(turn, 1 - turn), 0, 1, 0.5);
    climb(part - climbed, height - up);
    climbed = part;
    up = height;
  });
  return way;
}

/** Moves a node in hops to a position in world space. */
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
  return hopAndGlide(node, glide, jumps, duration, complete, delay, (part, hop) => {
    const place = transform.position;
    place.y += part * offset + hop * height;
    transform.position = place;
  });
}

/** Moves a 2D node in hops to a position on the stage, where y points down. */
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
  return hopAndGlide(sprite, { x: target.x }, jumps, duration, complete, delay, (part, hop) => {
    sprite.y += part * offset - hop * height;
  });
}
