import type { PieceMesh } from '../piece-mesh';
import { sheet } from '../stages/ground';

/** Half of its edge, in the world. */
const REACH = 320;

/** A calm sea up to the horizon. What lies below shines through. */
export function waterCircle({ builder }: PieceMesh): void {
  builder.add(sheet(2 * REACH, 2 * REACH), {
    uv: ([x, , z]) => [0.5 + x / (2 * REACH), 0.5 + z / (2 * REACH)],
  });
}
