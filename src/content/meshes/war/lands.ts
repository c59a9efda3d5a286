/*
 * Adds a single block of grass as ground.
 */
import { softBox } from '../../kit/shapes/primitives';
import { placed } from '../../kit/shapes/shape';
import { WORLD_COLORS } from '../../runner/pictures/palettes';
import type { PieceMesh } from '../piece-mesh';

export function meadow(mesh: PieceMesh): void {
  // A block 6 high and centred at -3 has its top at height 0.
  mesh.add(placed(softBox([37, 6, 36], 1), { at: [0, -3, 16] }), WORLD_COLORS, 'grass');
}
