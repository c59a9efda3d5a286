import { pairs } from '../../kit/shapes/number-lists';
import { lathe } from '../../kit/shapes/primitives';
import type { PieceMesh } from '../piece-mesh';

const RADIUS = 1.85;
/** Units that the picture of the slabs is wide. */
const SLABS = 1.6;

/** A round terrace of stone, its top just below the feet. It ends at the entrance door. */
export function startPad({ builder }: PieceMesh): void {
  const disc = lathe(pairs([RADIUS + 0.22, -1, RADIUS + 0.2, -0.2, RADIUS, -0.01, 0, -0.005]), 28);
  builder.add(disc, { crease: 40, uv: ([x, y, z]) => [x / SLABS + 0.5, (z + y) / SLABS + 0.5] });
}
