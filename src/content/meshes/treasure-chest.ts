import type { Triple } from '../../scene3d';
import { pairs } from '../kit/shapes/number-lists';
import { ball, lathe, softBox } from '../kit/shapes/primitives';
import { placed, type Shape } from '../kit/shapes/shape';
import type { Palette } from '../soldiers/look/palette';
import type { PieceMesh } from './piece-mesh';

// Chests face +z. Wooden and royal ones differ only in their palettes, which use the same colour names.

const WIDTH = 1.72;
const HEIGHT = 0.73;
const DEPTH = 1.58;
/** Height of the lid's arch. */
const ARCH = 0.56;
/** Two metal bands around the chest: distance from the middle, and width. */
const BANDS = [0.52, 0.22] as const;

/** Open box, filled with gold coins. */
export const chestBase =
  (colors: Palette) =>
  (mesh: PieceMesh): void => {
    const part = (shape: Shape, color: string, at: Triple) => mesh.add(placed(shape, { at }), colors, color);
    part(softBox([WIDTH, HEIGHT - 0.02, DEPTH - 0.08], 0.09), 'wood', [0, HEIGHT / 2, 0]);
    part(softBox([WIDTH + 0.08, 0.14, DEPTH], 0.05), 'plank', [0, 0.09, 0]);
    part(softBox([WIDTH + 0.08, 0.14, DEPTH], 0.05), 'band', [0, HEIGHT - 0.08, 0]);
    for (const x of [-BANDS[0], BANDS[0]])
      part(softBox([BANDS[1], HEIGHT - 0.02, DEPTH + 0.02], 0.05), 'band', [x, HEIGHT / 2, 0]);
    part(ball([0.72, 0.26, 0.62], 12, 6), 'gold', [0, HEIGHT - 0.06, 0]);
    for (const [x, z, turn] of COINS) {
      const coin = placed(COIN, { turn: [turn, x * 80, 20], at: [x, HEIGHT + 0.12, z] });
      mesh.add(coin, colors, 'lock', 0, 30);
    }
  };

const COIN = lathe(pairs([0, -0.03, 0.16, -0.03, 0.16, 0.03, 0, 0.03]), 10);
const COINS = [
  [-0.42, 0.2, 30],
  [0.1, 0.34, -24],
  [0.46, 0.1, 20],
  [-0.08, -0.26, -30],
];

/** Lid in its closed position. It rotates about the box's upper back edge. */
export const chestLid =
  (colors: Palette) =>
  (mesh: PieceMesh): void => {
    const part = (shape: Shape, color: string, [x, y, z]: Triple, crease?: number) =>
      mesh.add(placed(shape, { at: [x, HEIGHT + y, z - DEPTH / 2] }), colors, color, 0, crease);
    part(arch(WIDTH, ARCH, 0), 'wood', [0, 0, 0], 40);
    for (const x of [-BANDS[0], BANDS[0]]) part(arch(BANDS[1], ARCH + 0.05, 0.01), 'band', [x, 0, 0], 40);
    part(softBox([WIDTH + 0.08, 0.12, DEPTH + 0.02], 0.05), 'plank', [0, 0.07, DEPTH / 2]);
    part(softBox([WIDTH - 0.2, 0.04, DEPTH - 0.2], 0.01), 'inside', [0, 0, DEPTH / 2]);
    part(softBox([0.4, 0.42, 0.12], 0.05), 'lock', [0, 0.02, DEPTH + 0.05]);
    part(softBox([0.1, 0.18, 0.06], 0.03), 'inside', [0, 0, DEPTH + 0.1]);
  };

const STEPS = 8;

/** Half cylinder along x with its flat side down, starting at z = 0. `over` extends it at the front and back. */
function arch(width: number, height: number, over: number): Shape {
  const profile = Array.from({ length: STEPS + 1 }, (_, i) => {
    const angle = (i / STEPS) * Math.PI;
    const reach = DEPTH / 2 + over;
    return [height * Math.sin(angle) ** 0.8, DEPTH / 2 - reach * Math.cos(angle)];
  });
  const points = [-width / 2, width / 2].flatMap((x) => profile.map(([y, z]): Triple => [x, y, z]));
  const count = profile.length;
  const faces = profile.slice(1).map((_, i) => [i, i + 1, i + 1 + count, i + count]);
  const left = profile.map((_, i) => i);
  faces.push(
    left.slice().reverse(),
    left.map((i) => i + count),
    [0, count, 2 * count - 1, count - 1],
  );
  return { points, faces };
}
