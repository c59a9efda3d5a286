import { type Done, eases, Handler, Tween, type Xy, type Xyz } from '../../engine';
import type { Node3D } from '../../scene3d';

/** One tween for the way and the hops, so that both end together. Heights are added, so that other movements last. */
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
    // Up in the first half of a hop, down in the second; on the ground at the end.
    const turn = ratio < 1 ? (ratio * hops) % 1 : 0;
    const height = eases.quadOut(Math.min(turn, 1 - turn), 0, 1, 0.5);
    climb(part - climbed, height - up);
    climbed = part;
    up = height;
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
  return hopAndGlide(node, glide, jumps, duration, complete, delay, (part, hop) => {
    const place = transform.position;
    place.y += part * offset + hop * height;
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
  return hopAndGlide(sprite, { x: target.x }, jumps, duration, complete, delay, (part, hop) => {
    sprite.y += part * offset - hop * height;
  });
}
