import { lathe } from '../kit/shapes/primitives';
import { PROP_COLORS as colors } from '../runner/pictures/palettes';
import type { PieceMesh } from './piece-mesh';

/** Round gate post with a knob. Its material has a single colour. */
export function gatePost(mesh: PieceMesh): void {
  const post = lathe(
    [
      [0.2, -1.01],
      [0.2, -0.9],
      [0.12, -0.82],
      [0.11, 0.7],
      [0.17, 0.74],
      [0.19, 0.86],
      [0.12, 0.98],
      [0, 1.01],
    ],
    12,
  );
  mesh.add(post, colors, 'ink');
}
