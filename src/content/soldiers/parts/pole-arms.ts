/*
 * Builds long-handled weapons for the left hand. Each one adds its shaft first, then a head that
 * starts below the shaft's upper end, so that the two overlap. Heights count upwards along y from
 * the fist at 0. `inHand` comes last for a piece: it scales around the fist and moves the result
 * there. A change to a shaft's `top` therefore needs a look at the heights in its head.
 */
import type { Triple } from '../../../scene3d';
import { pairs, triples } from '../../kit/shapes/number-lists';
import { ball, lathe, plate, softBox, tube } from '../../kit/shapes/primitives';
import { mirrored, placed, type Shape } from '../../kit/shapes/shape';
import type { Figure, PartOptions } from './figure';
import { doubleEdge, inHand, type Outline } from './swords';

interface Shaft {
  wood: string;
  /** Heights of the shaft's two ends, relative to the fist. */
  top: number;
  foot: number;
  /**
   * Radius, not width; 0.028 if left out.
   */
  thick?: number;
}

function shaft(
  figure: Figure,
  { wood, top, foot, thick = 0.028 }: Shaft,
  options: PartOptions,
  size: number,
): void {
  // The profile lists radius and height. It starts at radius 0, which closes the lower end with a
  // cone 0.01 high.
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

export function axe(
  figure: Figure,
  blade: string,
  wood: string,
  options: PartOptions = {},
  size = 1,
  double = false,
): void {
  shaft(figure, { wood, top: 0.62, foot: -0.28 }, options, size);
  // The edge at x = 0 lies on the shaft's axis, so the wood hides where the blade begins.
  const outline: Outline = pairs([0, 0.36, 0.1, 0.34, 0.24, 0.24, 0.3, 0.42, 0.27, 0.62, 0.1, 0.52, 0, 0.52]);
  const bit = plate(outline, 0.075, 0.6, 0, [0.12, 0.43]);
  // The turn comes before `inHand`, while the shaft still stands on the y axis, so the head turns
  // around the shaft and not around the figure.
  const add = (shape: Shape) =>
    figure.add(inHand(placed(shape, { turn: [0, 40, 0] }), size), blade, 'L Hand', {
      ...options,
      crease: 35,
    });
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
  const block = placed(
    lathe(
      pairs([0, -0.24, 0.13, -0.23, 0.15, -0.19, 0.13, -0.12, 0.125, 0.12, 0.15, 0.19, 0.13, 0.23, 0, 0.24]),
      8,
    ),
    { at: [0, 0.56, 0], turn: [90, 0, 0] },
  );
  figure.add(inHand(block, size), head, 'L Hand', { ...options, crease: 40 });
  // The inner radius of 0.12 is slightly less than the block's, about 0.126 here, so the ring's
  // edges sink in without a gap.
  const ring = placed(lathe(pairs([0.12, -0.05, 0.148, -0.045, 0.148, 0.045, 0.12, 0.05]), 8), {
    at: [0, 0.56, 0],
    turn: [90, 0, 0],
  });
  figure.add(inHand(ring, size), band, 'L Hand', { ...options, crease: 40 });
}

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
  // Moved out along y before it is turned, so that `turn` swings it around the ball's centre. Its
  // base at 0.115 lies inside the ball's radius of 0.13.
  const spike = placed(lathe(pairs([0.045, 0, 0, 0.1]), 5), { at: [0, 0.115, 0] });
  // No spike points straight down, where the shaft enters.
  const turns: Triple[] = triples([
    0, 0, 0, 90, 0, 0, -90, 0, 0, 0, 0, 90, 0, 0, -90, 45, 45, 0, 45, -45, 0, -45, 45, 0, -45, -45, 0,
  ]);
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
  shaft(figure, { wood, top: 0.68, foot: -0.46, thick: 0.024 }, options, size);
  const outline = doubleEdge(pairs([0.03, 0.64, 0.085, 0.74, 0, 1.0]));
  figure.add(inHand(plate(outline, 0.03, 0.4, 0.016, [0, 0.76]), size), blade, 'L Hand', {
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
  // The sign of `x` chooses the side. The last radius of 0 makes the point.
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
    tube(triples([0, 0.6, 0, 0, 0.8, 0, 0, 1.02, 0]), [0.03, 0.036, 0], 6),
  ]) {
    figure.add(inHand(shape, size), color, 'L Hand', options);
  }
}
