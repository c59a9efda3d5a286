import { pairs } from '../../kit/shapes/number-lists';
import { lathe, plate, softBox } from '../../kit/shapes/primitives';
import { placed } from '../../kit/shapes/shape';
import { WORLD_COLORS as colors } from '../../runner/pictures/palettes';
import { sawTeeth } from '../obstacles';
import type { PieceMesh } from '../piece-mesh';
import { ringOf, spike } from '../ring-of';

/** Upright saw blade that rotates about z, small enough not to cover the trap's number on the wall above. */
export function sawBlade(mesh: PieceMesh): void {
  mesh.add(plate(sawTeeth(12, 0.14, 0.106), 0.03, 0.9, 0.004), colors, 'stone', 0, 30);
  const disc = (radius: number, depth: number) =>
    placed(lathe(pairs([0, -depth, radius, -depth, radius, depth, 0, depth]), 18), { turn: [90, 0, 0] });
  mesh.add(disc(0.072, 0.024), colors, 'red');
  mesh.add(disc(0.046, 0.03), colors, 'slate');
  mesh.add(disc(0.022, 0.038), colors, 'gold');
}

/** Four spiked arms on a post; the whole mesh rotates about y. */
export function rotor(mesh: PieceMesh): void {
  mesh.add(lathe(pairs([0.05, -0.2, 0.034, -0.16, 0.034, 0.05, 0.02, 0.08, 0, 0.085]), 10), colors, 'ink');
  const arm = placed(softBox([0.03, 0.03, 0.15], 0.008), { at: [0, 0, 0.1] });
  mesh.add(ringOf(arm, 4, {}), colors, 'red');
  mesh.add(ringOf(spike(0.026, 0.07), 4, { turn: [90, 0, 0], at: [0, 0, 0.17] }), colors, 'stone');
}
