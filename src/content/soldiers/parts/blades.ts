/*
 * Builds weapons out of simple shapes and adds them to a `Figure`, piece by piece, each with a
 * color and the bone that carries it. Pieces are modelled upright around the grip, with the origin
 * in the fist and flat outlines spread along x. `edgeOn` then turns the width to run front to
 * back, and `inHand` scales the piece and moves it to the left fist. The turn has to come first,
 * while the grip's axis still passes through the origin.
 */
import type { Triple } from '../../../scene3d';
import { ball, lathe, plate, softBox, tube } from '../../kit/shapes/primitives';
import { mirrored, placed, type Shape } from '../../kit/shapes/shape';
import { jointAt } from '../motion/joints';
import type { Figure, PartOptions } from './figure';

const [HAND_X, HAND_Y, HAND_Z] = jointAt('L Hand');
/** Middle of the left fist: weapons are built upright around their grip and stand here at rest. */
const FIST: Triple = [HAND_X + 0.012, HAND_Y - 0.03, HAND_Z];

export function inHand(shape: Shape, size = 1): Shape {
  return placed(shape, { at: FIST, scale: size });
}

type Outline = [number, number][];

/** Both edges of a blade that is the same on either side; `half` runs from the grip to the tip. */
const doubleEdge = (half: Outline): Outline => [
  ...half,
  ...half
    .slice()
    .reverse()
    .filter(([x]) => x > 0)
    .map(([x, y]): [number, number] => [-x, y]),
];

/** Blades lie with their edges to the front and back, so that a strike cuts. */
const edgeOn = (shape: Shape): Shape => placed(shape, { turn: [0, 90, 0] });

/**
 * Adds a straight sword. `size` scales the whole weapon, while `wide` stretches only the blade's
 * width: 1.5 widens 0.07 to 0.105 and leaves the tip at 0.7.
 */
export function sword(
  figure: Figure,
  blade: string,
  guard: string,
  grip: string,
  options: PartOptions = {},
  size = 1,
  wide = 1,
): void {
  // Four points become seven: the tip lies at x = 0, so `doubleEdge` doesn't repeat it on the way
  // back.
  const outline = doubleEdge([
    [0.062 * wide, 0.1],
    [0.07 * wide, 0.42],
    [0.066 * wide, 0.56],
    [0, 0.7],
  ]);
  // `crease` comes after the spread, so it overrides one given in `options`.
  const add = (shape: Shape, color: string, crease = 60) =>
    figure.add(inHand(edgeOn(shape), size), color, 'L Hand', { ...options, crease });
  add(plate(outline, 0.03, 0.55, 0.012, [0, 0.38]), blade, 25);
  add(placed(softBox([0.25, 0.055, 0.075], 0.02), { at: [0, 0.1, 0] }), guard, 80);
  add(
    lathe(
      [
        [0, -0.13],
        [0.03, -0.12],
        [0.028, 0.09],
      ],
      6,
    ),
    grip,
  );
  // The pommel hides the lower end of the grip.
  add(placed(ball(0.045, 7, 5), { at: [0, -0.14, 0] }), guard);
}

/** A curved blade with one edge. */
export function saber(
  figure: Figure,
  blade: string,
  guard: string,
  grip: string,
  options: PartOptions = {},
  size = 1,
  bone = 'L Hand',
): void {
  const outline: Outline = [
    [-0.04, 0.08],
    [0.04, 0.08],
    [0.06, 0.3],
    [0.05, 0.5],
    [-0.02, 0.74],
    [-0.05, 0.5],
    [-0.045, 0.3],
  ];
  // `FIST` is the left fist, so a saber for the right hand is mirrored after `inHand`; mirrored
  // earlier, it would still end up on the left.
  const turn = (shape: Shape) =>
    bone.startsWith('R') ? mirrored(inHand(edgeOn(shape), size)) : inHand(edgeOn(shape), size);
  figure.add(turn(plate(outline, 0.028, 0.5, 0.01, [0, 0.36])), blade, bone, { ...options, crease: 25 });
  figure.add(turn(placed(softBox([0.15, 0.04, 0.1], 0.015), { at: [0, 0.075, 0] })), guard, bone, {
    ...options,
    crease: 80,
  });
  figure.add(
    turn(
      lathe(
        [
          [0, -0.15],
          [0.032, -0.14],
          [0.028, 0.08],
        ],
        6,
      ),
    ),
    grip,
    bone,
    options,
  );
}

export interface Shaft {
  wood: string;
  /** Ends above and below the fist. */
  top: number;
  foot: number;
  /**
   * Radius, not width, before `size` is applied; 0.028 if missing.
   */
  thick?: number;
}

function shaft(
  figure: Figure,
  { wood, top, foot, thick = 0.028 }: Shaft,
  options: PartOptions,
  size: number,
): void {
  // Profile points are radius and height. The first has radius 0, which closes the shaft at the
  // foot; `foot` is negative for an end below the fist.
  figure.add(
    inHand(
      lathe(
        [
          [0, foot],
          [thick, foot + 0.01],
          [thick, top],
        ],
        7,
      ),
      size,
    ),
    wood,
    'L Hand',
    options,
  );
}

/**
 * Adds an axe with one bit, or with two opposite ones if `double` is set.
 */
export function axe(
  figure: Figure,
  blade: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
  double = false,
): void {
  shaft(figure, { wood, top: 0.62, foot: -0.28 }, options, size);
  const outline: Outline = [
    [0, 0.36],
    [0.1, 0.34],
    [0.24, 0.24],
    [0.3, 0.42],
    [0.27, 0.62],
    [0.1, 0.52],
    [0, 0.52],
  ];
  const bit = plate(outline, 0.075, 0.6, 0, [0.12, 0.43]);
  const add = (shape: Shape) =>
    figure.add(inHand(edgeOn(shape), size), blade, 'L Hand', { ...options, crease: 35 });
  // The bit is drawn towards +x, which `edgeOn` turns to the back, so the mirrored copy is the one
  // that faces the front. The plain copy makes the second bit of a double axe; otherwise a small
  // block fills the back.
  add(mirrored(bit));
  if (double) add(bit);
  else add(placed(softBox([0.14, 0.13, 0.09], 0.02), { at: [0.03, 0.44, 0] }));
}

export function hammer(
  figure: Figure,
  head: string,
  band: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
): void {
  shaft(figure, { wood, top: 0.6, foot: -0.3, thick: 0.032 }, options, size);
  // The profile is turned around an upright axis, then tipped by 90 degrees so that the striking
  // faces point to the front and back. The shaft ends at 0.6, inside this block.
  const block = placed(
    lathe(
      [
        [0, -0.24],
        [0.13, -0.23],
        [0.15, -0.19],
        [0.13, -0.12],
        [0.125, 0.12],
        [0.15, 0.19],
        [0.13, 0.23],
        [0, 0.24],
      ],
      8,
    ),
    { at: [0, 0.56, 0], turn: [90, 0, 0] },
  );
  figure.add(inHand(block, size), head, 'L Hand', { ...options, crease: 40 });
  // The band's inner radius of 0.12 is sunk into the block, which measures about 0.13 there, and
  // its outer 0.148 stands out. Both have 8 sides, so their flats line up.
  const ring = placed(
    lathe(
      [
        [0.12, -0.05],
        [0.148, -0.045],
        [0.148, 0.045],
        [0.12, 0.05],
      ],
      8,
    ),
    { at: [0, 0.56, 0], turn: [90, 0, 0] },
  );
  figure.add(inHand(ring, size), band, 'L Hand', { ...options, crease: 40 });
}

/** A ball with spikes on a handle. */
export function mace(
  figure: Figure,
  head: string,
  spikes: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
): void {
  shaft(figure, { wood, top: 0.4, foot: -0.16, thick: 0.032 }, options, size);
  figure.add(inHand(placed(ball(0.13, 10, 7), { at: [0, 0.47, 0] }), size), head, 'L Hand', options);
  // The spike is moved out along y first, so that each turn below swings it around the center of
  // the ball. Its base at 0.115 sits just under the ball's radius of 0.13, which leaves no gap.
  const spike = placed(
    lathe(
      [
        [0.045, 0],
        [0, 0.1],
      ],
      5,
    ),
    { at: [0, 0.115, 0] },
  );
  // No turn points a spike straight down, where the handle is.
  const turns: Triple[] = [
    [0, 0, 0],
    [90, 0, 0],
    [-90, 0, 0],
    [0, 0, 90],
    [0, 0, -90],
    [45, 45, 0],
    [45, -45, 0],
    [-45, 45, 0],
    [-45, -45, 0],
  ];
  for (const turn of turns) {
    figure.add(inHand(placed(spike, { at: [0, 0.47, 0], turn }), size), spikes, 'L Hand', options);
  }
}

export function spear(
  figure: Figure,
  blade: string,
  guard: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
): void {
  // The shaft reaches 0.68, past the blade's base at 0.64, and the ball added last covers the
  // joint.
  shaft(figure, { wood, top: 0.68, foot: -0.46, thick: 0.024 }, options, size);
  const outline = doubleEdge([
    [0.03, 0.64],
    [0.085, 0.74],
    [0, 1.0],
  ]);
  figure.add(inHand(edgeOn(plate(outline, 0.03, 0.4, 0.016, [0, 0.76])), size), blade, 'L Hand', {
    ...options,
    crease: 25,
  });
  figure.add(
    inHand(placed(ball([0.045, 0.04, 0.045], 7, 5), { at: [0, 0.64, 0] }), size),
    guard,
    'L Hand',
    options,
  );
}

export function trident(
  figure: Figure,
  color: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
): void {
  shaft(figure, { wood, top: 0.66, foot: -0.46, thick: 0.026 }, options, size);
  // An outer prong starts within the shaft, bends out to `x` and rises to `top`. The last radius
  // of 0 gives it a point.
  const prong = (x: number, top: number): Shape =>
    tube(
      [
        [0, 0.6, 0],
        [x * 0.85, 0.64, 0],
        [x, 0.74, 0],
        [x, top, 0],
      ],
      [0.03, 0.03, 0.034, 0],
      6,
    );
  for (const shape of [
    prong(0.14, 0.95),
    prong(-0.14, 0.95),
    tube(
      [
        [0, 0.6, 0],
        [0, 0.8, 0],
        [0, 1.02, 0],
      ],
      [0.03, 0.036, 0],
      6,
    ),
  ]) {
    // Turned edge-on like a blade, the three prongs stand in a row from front to back.
    figure.add(inHand(edgeOn(shape), size), color, 'L Hand', options);
  }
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
  const half: Outline = [
    [0.075, 0.13],
    [0.11, 0.2],
    [0.095, 0.4],
    [0.125, 0.7],
    [0, 0.96],
  ];
  const add = (shape: Shape, color: string, crease = 60) =>
    figure.add(inHand(edgeOn(shape), size), color, 'L Hand', { ...options, crease });
  add(plate(doubleEdge(half), 0.04, 0.6, 0.02, [0, 0.52]), blade, 20);
  // The core's outline lies wholly within the blade's, so it has to be thicker, 0.1 against 0.04,
  // to show on both faces.
  add(
    plate(
      doubleEdge([
        [0.02, 0.16],
        [0.035, 0.6],
        [0, 0.78],
      ]),
      0.1,
      0.7,
      0,
      [0, 0.46],
    ),
    core,
    40,
  );
  add(
    tube(
      [
        [-0.2, 0.19, 0],
        [-0.13, 0.11, 0],
        [0, 0.09, 0],
        [0.13, 0.11, 0],
        [0.2, 0.19, 0],
      ],
      [0, 0.04, 0.05, 0.04, 0],
      6,
    ),
    guard,
  );
  // Reaches down to -0.27, about twice as far as the sword's grip, to leave room for a second
  // hand.
  add(
    lathe(
      [
        [0, -0.27],
        [0.034, -0.26],
        [0.03, 0.08],
      ],
      7,
    ),
    grip,
  );
  add(placed(ball(0.05, 7, 5), { at: [0, -0.28, 0] }), guard);
}
