import type { PieceMesh } from '../piece-mesh';
import { sheet } from '../stages/ground';

/** Half the edge length of the square water surface, in world units. */
const REACH = 320;

/** Transparent water surface that reaches to the horizon. */
export function waterCircle({ builder }: PieceMesh): void {
  builder.add(sheet(2 * REACH, 2 * REACH), {
    uv: ([x, , z]) => [0.5 + x / (2 * REACH), 0.5 + z / (2 * REACH)],
  });
}
