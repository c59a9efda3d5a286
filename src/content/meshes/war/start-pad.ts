import { pairs } from '../../kit/shapes/number-lists';
import { lathe } from '../../kit/shapes/primitives';
import type { PieceMesh } from '../piece-mesh';

const RADIUS = 1.52;

/** Round stone plate on which the hero starts. The texture covers the whole plate. */
export function startPad({ builder }: PieceMesh): void {
  const disc = lathe(pairs([RADIUS + 0.12, -0.5, RADIUS + 0.06, -0.05, RADIUS, 0, 0, 0.004]), 32);
  const place = (value: number) => 0.5 + Math.max(-0.5, Math.min(0.5, value / (2 * RADIUS)));
  builder.add(disc, { crease: 40, uv: ([x, , z]) => [1 - place(x), place(z)] });
}
