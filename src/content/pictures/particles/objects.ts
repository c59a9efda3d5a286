/*
 * Defines the particles that show recognisable things: a comic explosion, a spinning coin and
 * scraps of paper. Each is computed per spot from distances and angles, without any drawn outline.
 * The explosion and the coin return their own colours, whereas the confetti returns lightness and
 * opacity. `star` supplies the jagged radius for the explosion, the coin's mark and the paper
 * star.
 */
import { clamp, colorOf, mix, mixColors, smooth } from '../painting/shade';
import type { Shade, Shape } from './paint';

/**
 * Radius of a star's outline at an angle, as a zigzag between `inner` and 1. With 5 points and
 * 0.45, angle 0 gives a notch of 0.45 and π / 5 a tip of 1. The second modulo is needed because
 * `%` keeps the sign of negative angles.
 */
const star = (angle: number, points: number, inner: number) =>
  mix(1, inner, Math.abs((((((angle / Math.PI) * points) % 2) + 2) % 2) - 1));

const [EDGE, RED, ORANGE, YELLOW, WHITE] = ['#8f1d12', '#f2391f', '#ff8a1f', '#ffd23e', '#fffbe0'].map(
  colorOf,
);

/** Comic-style explosion: a jagged star with layers from white to dark red. */
export const bang: Shape = ({ distance, angle }): Shade => {
  // Both factors are at most 1, so the tips stay within the picture.
  const reach = star(angle + 0.15, 11, 0.62) * (0.93 + 0.07 * Math.sin(angle * 3));
  const part = distance / reach;
  const layers: [number, number[]][] = [
    [0.34, WHITE],
    [0.58, YELLOW],
    [0.76, ORANGE],
    [0.9, RED],
    [1, EDGE],
  ];
  // Takes the first layer that ends beyond the spot: 0.5 gives yellow. Outside the star none
  // matches, and the fallback keeps the destructuring from failing.
  const [, [red, green, blue]] = layers.find(([end]) => part < end) ?? layers[4];
  return [red, green, blue, part < 1 ? 1 : 0];
};

const [GOLD, LIT, DARK] = ['#ffc52e', '#fff0a0', '#e08a00'].map(colorOf);

/** Spinning coin. It makes almost half a turn as `time` goes from 0 to 1: a half turn would repeat the first frame. */
export function coin(time: number): Shape {
  // Nine frames lie 20 degrees apart, from 0 to 160, so the step from the last back to the first
  // is equally large.
  const turn = time * Math.PI * (8 / 9);
  // The minimum keeps the divisions by `width` finite when the coin is seen edge-on.
  const width = Math.max(0.05, Math.abs(Math.cos(turn))) * 0.84;
  const side = 0.16 * Math.sin(turn);
  return ({ x, y }): Shade => {
    const face = Math.hypot((x - side / 2) / width, y / 0.84);
    const back = Math.hypot((x + side / 2) / width, y / 0.84);
    // Fills the rim between the front and back ellipses. The check of `y` comes first, since the
    // root is not a number beyond 0.84.
    const between = Math.abs(y) < 0.84 && Math.abs(x) < side / 2 + width * Math.sqrt(1 - (y / 0.84) ** 2);
    if (face > 1) return [...toThree(DARK), back < 1 || between ? 1 : 0];
    const shine = smooth(0.16, 0.08, Math.abs(x / width + y * 0.6 - 0.25));
    const rim = face > 0.8 ? mixColors(GOLD, LIT, smooth(-0.4, 0.8, y)) : GOLD;
    // Dividing x by `width` squeezes the star together with the coin's face.
    const mark = star(Math.atan2(y, (x - side / 2) / width) - Math.PI / 2, 5, 0.45) * 0.5;
    const plain = face < mark ? DARK : rim;
    return [...toThree(mixColors(plain, LIT, shine * 0.7)), 1];
  };
}

/**
 * Turns a list of unknown length into a tuple, which the type `Shade` requires; the values stay
 * the same.
 */
const toThree = ([red, green, blue]: number[]): [number, number, number] => [red, green, blue];

/** Confetti in 3 × 3 cells. The materials use three of them: bottom left, centre, and top centre. */
export const confetti: Shape = ({ x, y }): Shade => {
  // Rows count from the bottom, as y points up. The minimum of 2 keeps a spot right on the upper
  // or right edge in the last cell.
  const [across, up] = [(x + 1) * 1.5, (y + 1) * 1.5];
  const [column, row] = [Math.min(2, Math.floor(across)), Math.min(2, Math.floor(up))];
  const [cx, cy] = [(across - column) * 2 - 1, (up - row) * 2 - 1];
  const shapes = [paperStrip, curl, paperStar];
  // Bottom left (0 + 0) and top centre (1 + 2) both give index 0, the strip, and the centre (1 +
  // 1) gives the star.
  return shapes[(column + row) % 3](cx, cy);
};

/** Bent strip of paper with light and shadow. */
function paperStrip(x: number, y: number): Shade {
  // The bend shifts the strip sideways by at most 0.16, so it stays within 0.52 of the cell's
  // middle.
  const bend = 0.16 * Math.sin(y * 3.2);
  const inside = smooth(0.36, 0.31, Math.abs(x - bend)) * smooth(0.8, 0.75, Math.abs(y));
  return [mix(0.84, 1, 0.5 + 0.5 * Math.sin(y * 3.2 + 0.8)), inside];
}

function curl(x: number, y: number): Shade {
  const middle = 0.34 * Math.sin(y * 5);
  const inside = smooth(0.24, 0.18, Math.abs(x - middle)) * smooth(0.86, 0.8, Math.abs(y));
  return [mix(0.8, 1, clamp(0.5 + 0.5 * Math.cos(y * 5))), inside];
}

function paperStar(x: number, y: number): Shade {
  // Tips end at 0.82, short of the cell's edge. The soft border lies inward of the outline, so it
  // adds nothing to that.
  const reach = 0.82 * star(Math.atan2(y, x) - Math.PI / 2, 5, 0.5);
  const distance = Math.hypot(x, y);
  return [mix(0.88, 1, smooth(-0.6, 0.6, y)), smooth(reach, reach - 0.06, distance)];
}
