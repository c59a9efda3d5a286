import { softBox } from '../../kit/shapes/primitives';
import { placed } from '../../kit/shapes/shape';
import type { PieceMesh } from '../piece-mesh';

const WIDTH = 1.47;
const HEIGHT = 1.6;
const PLANKS = 4;

/** Half of a double door, hinged at the origin. Side 1 extends to +x, -1 to -x. Its material has a single colour. */
export const doorLeaf =
  (side: 1 | -1) =>
  ({ builder }: PieceMesh): void => {
    const add = (size: [number, number, number], x: number, y: number) =>
      builder.add(placed(softBox(size, 0.03), { at: [side * x, y, 0] }));
    const width = WIDTH / PLANKS;
    for (let i = 0; i < PLANKS; i++)
      add([width, HEIGHT - (i % 2) * 0.05, 0.15], (i + 0.5) * width, HEIGHT / 2);
    for (const y of [0.42, 1.2]) add([WIDTH - 0.1, 0.17, 0.25], WIDTH / 2, y);
  };
