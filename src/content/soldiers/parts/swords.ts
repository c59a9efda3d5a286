/*
 * Builds blades with their guards and grips, and defines the place of the left fist that other
 * weapons use through `inHand`. A blade starts as a flat outline in x and y, gets its thickness
 * from `plate`, and is then scaled and moved to the fist. `sword` and `greatSword` add their
 * pieces through `adding`; `saber` does this itself because it can also go to the right hand.
 */
import type { Triple } from '../../../scene3d';
import { pairs, triples } from '../../kit/shapes/number-lists';
import { ball, lathe, plate, softBox, tube } from '../../kit/shapes/primitives';
import { mirrored, placed, type Shape } from '../../kit/shapes/shape';
import { jointAt } from '../motion/joints';
import type { Figure, PartOptions } from './figure';

const [HAND_X, HAND_Y, HAND_Z] = jointAt('L Hand');

/**
 * Centre of the left fist at rest. Weapons are modelled upright, with the grip at the origin, and moved to this point.
 */
const FIST: Triple = [HAND_X + 0.012, HAND_Y - 0.03, HAND_Z];

/**
 * Scales around the grip at the origin, so a larger weapon grows out of the fist without slipping
 * from it. Turns and shifts within the weapon must come before this call.
 */
export function inHand(shape: Shape, size = 1): Shape {
  return placed(shape, { at: FIST, scale: size });
}

/** Returns a function that adds parts of a weapon to the left hand. */
const adding =
  (figure: Figure, options: PartOptions, size: number) =>
  (shape: Shape, color: string, crease = 60): void => {
    // `crease` comes after `options` and so replaces a crease set by the caller, even with the
    // default of 60.
    figure.add(inHand(shape, size), color, 'L Hand', { ...options, crease });
  };

export type Outline = [number, number][];

/** Outline of a symmetrical blade. `half` is one of its edges, from the grip to the tip. */
export const doubleEdge = (half: Outline): Outline => [
  ...half,
  ...half
    .slice()
    .reverse()
    .filter(([x]) => x > 0)
    .map(([x, y]): [number, number] => [-x, y]),
];

export function sword(
  figure: Figure,
  blade: string,
  guard: string,
  grip: string,
  options: PartOptions = {},
  size = 1,
  wide = 1,
): void {
  // `wide` stretches the blade but not the guard. Four points become seven: the tip at x = 0 is
  // not repeated on the other edge.
  const outline = doubleEdge([
    [0.062 * wide, 0.1],
    [0.07 * wide, 0.42],
    [0.066 * wide, 0.56],
    [0, 0.7],
  ]);
  const add = adding(figure, options, size);
  add(plate(outline, 0.03, 0.55, 0.012, [0, 0.38]), blade, 25);
  add(placed(softBox([0.25, 0.055, 0.075], 0.02), { at: [0, 0.1, 0] }), guard, 80);
  add(lathe(pairs([0, -0.13, 0.03, -0.12, 0.028, 0.09]), 6), grip);
  add(placed(ball(0.045, 7, 5), { at: [0, -0.14, 0] }), guard);
}

export function saber(
  figure: Figure,
  blade: string,
  guard: string,
  grip: string,
  options: PartOptions = {},
  size = 1,
  bone = 'L Hand',
): void {
  const outline: Outline = pairs([
    -0.04, 0.08, 0.04, 0.08, 0.06, 0.3, 0.05, 0.5, -0.02, 0.74, -0.05, 0.5, -0.045, 0.3,
  ]);
  // Mirrors after `inHand`, so that the place of the fist changes sides along with the shape.
  // Mirrored first, the saber would stay at the left fist.
  const turn = (shape: Shape) => (bone.startsWith('R') ? mirrored(inHand(shape, size)) : inHand(shape, size));
  figure.add(turn(plate(outline, 0.028, 0.5, 0.01, [0, 0.36])), blade, bone, { ...options, crease: 25 });
  figure.add(turn(placed(softBox([0.15, 0.04, 0.1], 0.015), { at: [0, 0.075, 0] })), guard, bone, {
    ...options,
    crease: 80,
  });
  figure.add(turn(lathe(pairs([0, -0.15, 0.032, -0.14, 0.028, 0.08]), 6)), grip, bone, options);
}

/** A huge blade of cut crystal or steel for both hands. */
export function greatSword(
  figure: Figure,
  blade: string,
  core: string,
  guard: string,
  grip: string,
  options: PartOptions = {},
  size = 1,
): void {
  const half: Outline = pairs([0.075, 0.13, 0.11, 0.2, 0.095, 0.4, 0.125, 0.7, 0, 0.96]);
  const add = adding(figure, options, size);
  add(plate(doubleEdge(half), 0.04, 0.6, 0.02, [0, 0.52]), blade, 20);
  // Narrower than the blade but thicker, 0.1 against 0.04, so the core stands out on both flat
  // sides.
  add(plate(doubleEdge(pairs([0.02, 0.16, 0.035, 0.6, 0, 0.78])), 0.1, 0.7, 0, [0, 0.46]), core, 40);
  add(
    tube(
      triples([-0.2, 0.19, 0, -0.13, 0.11, 0, 0, 0.09, 0, 0.13, 0.11, 0, 0.2, 0.19, 0]),
      [0, 0.04, 0.05, 0.04, 0],
      6,
    ),
    guard,
  );
  // Runs from -0.27 to 0.08, 0.35 in all against 0.22 for `sword`, which leaves room for the
  // second hand.
  add(lathe(pairs([0, -0.27, 0.034, -0.26, 0.03, 0.08]), 7), grip);
  add(placed(ball(0.05, 7, 5), { at: [0, -0.28, 0] }), guard);
}
